#pragma once

#include "ui/Window.h"

namespace G {

struct ArmoryPo;

// The difficulties of a level, the easiest first.
struct DreamlandOfHeavenlyHostVO {
  std::vector<int> m_dungeonIdList;
  std::vector<std::string> m_dropRewardList;  // "id|id|id"
  std::vector<std::string> m_target;          // of a team
};

// Closes the dreamland and the activity hall, and looks for team mates.
void SeekDreamlandTeam(int teamTarget);

// A panel over the list, in which the player chooses a level's difficulty.
class DreamlandDetailView : public Component {
 public:
  Ref<Text> txtTitle, txtDescription, txtInfo;
  Ref<ToggleGroup> group;
  std::vector<Ref<Toggle>> toggles;
  std::vector<Ref<Image>> locks, dropFrames, dropIcons;
  std::vector<Ref<SceneNode>> fronts;
  std::vector<Ref<Text>> powers;
  Ref<Button> btnClose, btnTeam, btnEnter;

  void Show(const ArmoryPo& level, const DreamlandOfHeavenlyHostVO& difficulties, bool hasPoints);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  bool IsLocked() const;
  void Select(int difficulty);
  void SeekTeam();
  void Enter();

  DreamlandOfHeavenlyHostVO difficulties_;
  int needLevel_ = 0, selected_ = 0;
};

}  // namespace G
