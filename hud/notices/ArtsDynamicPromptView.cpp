/*
 * Shows two pulsing captions and a map name that fades out. A caption runs as a chain of tweens:
 * Grow ends in Shrink, which starts Grow on the next character, until Hide kills the tween.
 * OpenPrompt gives FollowCaptain precedence over AutoPathFinding, so the two do not pulse
 * together.
 */
#include "hud/notices/ArtsDynamicPromptView.h"

#include "ui/Widgets.h"

namespace G {

void PulsingCaption::Fields(Binder& b) { b.EachChild(fonts_, "Fonts", 5); }

void PulsingCaption::Show() {
  Node().SetActive(true);
  Grow(0, 0);
}

void PulsingCaption::Hide() {
  // The chain is stopped first, as the end of a running tween would start the next character.
  tween_.Kill();
  for (const auto& font : fonts_) {
    if (font->Transform().LocalScale().x != 1) Tween::Scale(font, Vector3::One, PathAniTime);
  }
  Node().SetActive(false);
}

void PulsingCaption::Grow(std::size_t index, float delay) {
  tween_ = Tween::Scale(fonts_.at(index), Vector3::One * PathAniBigScale, PathAniTime,
                        {.delay = delay, .onComplete = [this, index] { Shrink(index); }});
}

void PulsingCaption::Shrink(std::size_t index) {
  const std::size_t next = (index + 1) % fonts_.size();
  // With five characters, index 4 gives next 0, and the round starts over after 0.8 seconds; the
  // others follow without a pause.
  tween_ = Tween::Scale(fonts_.at(index), Vector3::One, PathAniTime,
                        {.onComplete = [this, next] { Grow(next, next == 0 ? PahtAniDelayTime : 0); }});
}

void ArtsDynamicPromptView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_autoPathFinding, "AutoPathFinding");
  b.Part(m_followCaptain, "FollowCaptain");
  b.Part(m_changeMapTips, "ChangeMapTips");
  b.Part(m_mapBg, "ChangeMapTips/Bg");
  b.Part(m_mapText, "ChangeMapTips/Text");
}

void ArtsDynamicPromptView::Enabled() { m_changeMapTips->SetActive(false); }

void ArtsDynamicPromptView::OpenPrompt(std::string_view type, const std::string& mapName) {
  if (type == ChangeMapTips) return ShowMapName(mapName);
  // Following the captain holds back just the captions; a map name has already been shown above.
  if (m_followCaptain->IsShown()) return;
  if (type == FollowCaptain) {
    m_autoPathFinding->Hide();
    m_followCaptain->Show();
  } else if (type == AutoPathFinding && !m_autoPathFinding->IsShown()) {
    m_autoPathFinding->Show();
  }
}

void ArtsDynamicPromptView::ClosePrompt(std::string_view type) {
  if (type == AutoPathFinding) m_autoPathFinding->Hide();
  if (type == FollowCaptain) m_followCaptain->Hide();
}

void ArtsDynamicPromptView::ShowMapName(const std::string& name) {
  if (name.empty() || !Node().ActiveInScene()) return;
  const auto restart = [](Tween& fade, const Ref<Graphic>& part) {
    // A name that arrives during an old fade starts again in full, with its own 2 seconds before
    // it fades.
    fade.Kill();
    part->SetAlpha(1);
    fade = Tween::Fade(part, 0, MapAniTime, {.delay = kMapSeconds});
  };
  m_mapText->SetText(name);
  m_changeMapTips->SetActive(true);
  restart(m_mapT1, m_mapBg);
  restart(m_mapT2, m_mapText);
}

}  // namespace G
