/*
 * Animates texts and outlines: letters that hop in turn, texts redrawn after their font's texture
 * was rebuilt, an underlined link, and outlines that pulse. The outlines share one pattern, a
 * value that moves by a fixed step each frame and turns round when it has left its range.
 */
#include "ui/effects/TextEffects.h"

#include "engine/assets/Material.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/input/PointerClickListener.h"
#include "util/Numbers.h"

namespace G {

void TxtAni::Fields(Binder& b) {
  b.Field(m_Objs, "m_Objs");
  b.Field(m_InitYPos, "m_InitYPos");
  b.Field(m_Offset, "m_Offset");
}

void TxtAni::Enabled() {
  for (const auto& letter : m_Objs) {
    // Tweens left from an earlier showing would go on moving the letter after it is put back.
    engine::Tween::KillAll(letter);
    auto& box = letter->NeedRect();
    box.SetAnchored({box.Anchored().x, static_cast<float>(m_InitYPos)});
  }
  StartRoutine(Hop());
}

engine::Routine TxtAni::Hop() {
  using engine::Tween;
  co_await engine::Seconds(0.1f);
  for (;;) {
    for (const auto& letter : m_Objs) {
      const auto rest = static_cast<float>(m_InitYPos), top = static_cast<float>(m_InitYPos + m_Offset);
      // A hop lasts 0.4 seconds but the wait is 0.2, so the next letter rises while this one
      // falls.
      engine::Sequence hop;
      hop.Append(Tween::MoveLocal(letter, engine::Axis::Y, top, 0.2f));
      hop.Append(Tween::MoveLocal(letter, engine::Axis::Y, rest, 0.2f));
      co_await engine::Seconds(0.2f);
    }
    co_await engine::Seconds(0.5f);
  }
}

void UIFontDirty::Enabled() { Font::textureRebuilt.Add(this, &UIFontDirty::Rebuilt); }
void UIFontDirty::Disabled() { Font::textureRebuilt.Remove(this, &UIFontDirty::Rebuilt); }
// Only noted here; LateFrame then marks the texts in one pass, however often a font was rebuilt.
void UIFontDirty::Rebuilt(const Ref<Font>& font) { dirtyFonts.insert(font); }

void UIFontDirty::LateFrame() {
  if (dirtyFonts.empty()) return;
  for (const auto& text : Node().AllBelow<Text>()) {
    if (dirtyFonts.contains(text->GetFont())) text->SetVerticesDirty();
  }
  dirtyFonts.clear();
}

void UnderLineText::CreateLink(std::function<void()> onClickBtn, float height) {
  const auto node = RefTo(&Node());
  const auto linkText = node->Get<Text>();
  if (!linkText) return;
  // Removes the line of an earlier call, which would otherwise lie under the new one.
  engine::Destroy(node->Find("Underline"));
  const auto line = SceneNode::Copy(linkText);
  engine::Destroy(line->Node().Get<UnderLineText>());
  line->Node().SetName("Underline");
  line->Node().SetParent(node);
  line->Node().Transform().SetLocalPosition({0, height, 0});
  line->catchesTouches = false;  // they are for the link
  line->SetText("_");
  // A text 120 wide and an underscore 10 wide give 12 of them; a result below 2 keeps the single
  // one.
  const int count = ToInt(Round(linkText->PreferredWidth() / line->PreferredWidth()));
  if (count > 1) line->SetText(std::string(count, '_'));
  node->GetOrAdd<Button>();
  Click(node, std::move(onClickBtn));
}

void OutLine::Created() { Node().Get<Image>()->SetMaterial(nullptr); }

void OutLine::SetOutLineMaterial(bool isLoop) {
  _isLoop = isLoop;
  if (isLoop) _a = std::min(_a, 1.0f);  // it may have been shown in full
  if (!_mat) {
    const auto shared = ResourcesMgr::Load<Material>("Materials/OutLineMaterial");
    if (!shared) return;
    // Works on a copy, so the alpha set here doesn't show on other users of the shared material.
    _mat = shared->Copy();
    _mat->Set("_OutLineAlpha", 0);
  }
  Node().Get<Image>()->SetMaterial(_mat);  // it may have been grey meanwhile
}

void OutLine::Frame() {
  if (!_mat) return;
  if (_isLoop) {
    // One step must bring _a back into range. From 3 the sign would flip on every frame and _a
    // would hover there, hence the cap in SetOutLineMaterial.
    if (_a > 1 || _a < 0) _v = -_v;
    _a += _v;
    _mat->Set("_OutLineAlpha", _a);
    return;
  }
  // Above 1, _a only serves as a timer: the material keeps its last alpha until _a has passed 3
  // and the pulsing begins.
  if (_a < 1) _mat->Set("_OutLineAlpha", _a);
  if (_a > 3) {  // shown in full for a while
    _isLoop = true;
    _a = 1;
  }
  _a += _v;
}

void OutLineEffect::Frame() {
  constexpr float MAX_EFFECTDISTANCE = 5;
  if (_effectDistance < 0 || _effectDistance > MAX_EFFECTDISTANCE) _changeValue = -_changeValue;
  _effectDistance += _changeValue;
  distance = {_effectDistance, _effectDistance};
}

}  // namespace G
