#pragma once

#include "features/pets/widgets/PetSkillItem.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class TeamPet;

// The card of one slot.
struct PetTeamItem : Component {
  Ref<SceneNode> havePetPanel, noPetPanel, setLeaderPanel, replacePanel, isLeaderLabel, leaderGo;
  Ref<ExtendImage> imgHead, imgQuality;
  Ref<Text> txtLevel, txtName;
  PetSkillPair skills;
  Ref<Button> btnSetLeader, btnReplace;

  void Show(const TeamPet& place, bool isReplaceLeader);
  void Fields(Binder& b) override;
};

struct PetTeamView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Pet/PetTeamView";

  std::vector<Ref<PetTeamItem>> petTeamItems;
  Ref<Button> btnClose;
  Ref<SceneNode> txtReplaceLeader, txtReplaceMember;

  void Fields(Binder& b) override;
};

// Lets the player choose the leader of the battle team, or the member that another pet replaces.
class PetTeamMediator : public WindowMediator<PetTeamView> {
 public:
  PetTeamMediator();

 private:
  void Show(const std::optional<int>& newcomer);  // a pet's id; none: a leader is sought
  void Bind();
  void ShowCards(const std::optional<int>& position);  // none: all
  void Close() { view.Close(); }

  bool isReplaceLeader = false;
  int petId = 0;
};

}  // namespace G
