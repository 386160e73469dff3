#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

enum class EnhancementSuitKind;

struct EnhancementSuitPo;

// One step of a suit with its bonuses.
struct EnhancementSuitItem : Component {
  Ref<Text> noLabel, nameText, nextText, labelTarget, targetText, txtEffectName, txtEffectValue;

  void Fields(Binder& b) override;
  // `next` of the `num` members have reached it; a negative number shows no progress.
  void SetData(const EnhancementSuitPo& step, int num, int next) const;
};

struct EnhancementSuitView : BaseUIView {
  static constexpr char kTemplate[] = "Template/EnhancementSuit/EnhancementSuitView";

  Ref<SceneNode> mask;
  Ref<EnhancementSuitItem> current, next;

  void Fields(Binder& b) override;
};

// Shows the step of a suit that is in force and the next one, as they are when it opens.
class EnhancementSuitMediator : public WindowMediator<EnhancementSuitView> {
 public:
  EnhancementSuitMediator();

 private:
  void Show(EnhancementSuitKind kind);
  void Fill(bool ofSkills);
  static std::vector<int> Levels(bool ofSkills);
  void Close() { view.Close(); }
};

}  // namespace G
