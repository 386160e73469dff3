/*
 * Turns a strip's table of entries into working buttons under that strip's root node. BindEntries
 * attaches presses and red points; ShowEntries and ShowEntrySigns can then run again and again to
 * switch buttons, dots and glows by the entries' own tests. DueEntries takes a snapshot of the
 * rules, and EntriesSeen compares it with the last one to tell whether a new layout is needed.
 */
#include "hud/entries/EntryButtons.h"

#include "engine/Engine.h"
#include "engine/motion/Tween.h"
#include "hud/redpoints/RedPointItem.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/input/ClickWithSound.h"
#include "world/effects/EffectController.h"

namespace G {

// As the layout files call them.
static Ref<SceneNode> SignOf(const SceneNode& root, const MainEntry& entry,
                             std::initializer_list<std::string_view> names) {
  const auto button = root.Find(entry.button);
  // The names are tried in the order given and the first one found wins; if there is none, the
  // result is empty.
  for (const std::string_view name : names) {
    if (const auto sign = button->Find(name)) return sign;
  }
  return {};
}

static Ref<SceneNode> DotOf(const SceneNode& root, const MainEntry& entry) {
  return SignOf(root, entry, {"RedPoint", "radPoint", "redPoint"});
}

void ClickAtRest(const Ref<Button>& button, std::string_view sound, std::function<void()> act) {
  ClickWithSound(button, sound, [node = RefTo(&button->Node()), act = std::move(act)] {
    if (!Tween::IsTweening(node)) act();
  });
}

void BindEntries(EntryStrip strip, const SceneNode& root, const std::function<void()>& first) {
  const bool slides = strip != EntryStrip::Screen;
  for (const MainEntry& entry : EntriesOf(strip)) {
    engine::Guard(entry.button, [&] {
      if (entry.press) {
        // Holds copies, since the press outlives this call and `first` may be a default argument
        // that ends with it.
        const auto press = [act = entry.press, first] {
          if (first) first();
          act();
        };
        const auto button = root.Find(entry.button)->Get<Button>();
        slides ? ClickAtRest(button, entry.sound, press) : ClickWithSound(button, entry.sound, press);
      }
      if (entry.dot != 0) {
        if (!RedPointMgr::GetRedPointById(entry.dot)) throw Fault(Format("no row adds its red point {0}", entry.dot));
        // ShowEntrySigns switches the usual dot of an entry with a test of its own, so the red
        // point item prefers a separate NewsPoint.
        const auto own = entry.lit ? SignOf(root, entry, {"NewsPoint"}) : nullptr;  // one for each
        const auto dot = (own ? own : DotOf(root, entry))->Add<RedPointItem>();
        dot->SetPointId(entry.dot);
        dot->UpdateState();
      }
    });
  }
}

void ShowEntries(EntryStrip strip, const SceneNode& root) {
  for (const MainEntry& entry : EntriesOf(strip)) {
    if (entry.HasRule()) ShowPart(root.Find(entry.button), entry.IsDue());
  }
}

void ShowEntrySigns(EntryStrip strip, const SceneNode& root) {
  for (const MainEntry& entry : EntriesOf(strip)) {
    engine::Guard(entry.button, [&] {
      if (entry.lit) ShowPart(DotOf(root, entry), entry.lit());
      if (!entry.glows) return;
      const bool on = root.Find(entry.button)->ActiveInScene() && entry.glows();
      ShowGlow(SignOf(root, entry, {"EffectRoot", "EffectNode1"}), on);
    });
  }
}

void ShowGlow(const Ref<SceneNode>& effectRoot, bool on, std::string_view name, float scale) {
  effectRoot->SetActive(on);
  if (!on) return;
  EffectController::Instance()->playEffect(EffectController::EffectPathFolderUI, name, effectRoot,
                                           {.scale = Vector3::One * scale, .layerOption = CanvasLayerOption::Main});
}

std::vector<int> DueEntries(EntryStrip strip) {
  std::vector<int> due;
  // An entry without a rule counts as 0, which keeps one place per entry and lets lists be
  // compared position by position.
  for (const MainEntry& entry : EntriesOf(strip)) due.push_back(entry.HasRule() && entry.IsDue());
  return due;
}

bool EntriesSeen::Changed(std::vector<int> conditions) {
  const int now = SystemOpenProxy::Instance()->StateChangeTime;
  // Compared before both are overwritten. At the first call `conditions_` is still empty, so a
  // list with anything in it counts as changed.
  const bool same = changes_ == now && conditions_ == conditions;
  changes_ = now;
  conditions_ = std::move(conditions);
  return !same;
}

}  // namespace G
