#pragma once

#include "framework/ModelProxy.h"
#include "ui/Window.h"

namespace G {

struct PersonalInfoVO;

struct PersonalInfoView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Circle/PersonalInfoView";

  void Fields(Binder& b) override;
  void ShowInfo(const PersonalInfoVO& info) const;

  Ref<Text> name;
  Ref<SceneNode> facts, fact;
  Ref<TextInput> introduction, thanks;
  Ref<Button> btnSave, btnClose;
};

// The player's card, with the two texts on it that the player writes.
class PersonalInfoMediator : public WindowMediator<PersonalInfoView>, public IDataModel {
 public:
  PersonalInfoMediator();
  void Reset() override { info_ = {}; }

 private:
  void Show(const Ptr<PersonalInfoVO>& info);
  void ShowLate();
  void Save();

  Ptr<PersonalInfoVO> info_;  // on the card
};

}  // namespace G
