#pragma once

#include <map>

#include "features/activities/ActivityId.h"
#include "features/games/SsFeQdActivityItem.h"
#include "framework/GameFacade.h"

namespace msg {
struct S2CMapIsJoin;
struct S2CMapRefreshLead;
struct S2CMonsterRefreshLead;
}  // namespace msg

namespace G {

// Good deeds ("Ss") and punishing evil ("Fe") share a page; the treasure robbers ("Qd") have the other.
enum class SsFeQdActivityPageEnum { SsFe, Qd, Count };

// Leads to the monsters of three daily activities: on which maps they stand, and the walk there.
class SsFeQdActivityProxy : public GameProxy, public IDataModel {
 public:
  using Page = SsFeQdActivityPageEnum;
  static constexpr int kNone = -1;

  static SsFeQdActivityProxy& Instance() { return Module<SsFeQdActivityProxy>(); }
  void Init() override;
  void Reset() override;
  void PartReset();  // keeps what was chosen last

  int curSelectedIndex = 0, curSelectedType = 0, curSelectedSceneId = 0;  // page, its kind of leads, and map
  int histroyIdx = kNone, historySceneIdSSFE = kNone, historySceneIdQd = kNone;

  static bool IsOpen() { return IsShowToggleItem(Page::SsFe) || IsShowToggleItem(Page::Qd); }
  static bool IsShowToggleItem(Page page);
  static bool IsOpenSs() { return IsOpen(ActivityId::kShangShan); }
  static bool IsOpenFe() { return IsOpen(ActivityId::kFaE); }
  static bool IsOpenQd() { return IsOpen(ActivityId::kDaoBaoQiangDao); }
  static int GetTypeByIndex(Page page);
  static int GetCurActivityNumSs() { return RunsLeft(ActivityId::kShangShan); }
  static int GetCurActivityNumFe() { return RunsLeft(ActivityId::kFaE); }
  static int GetCurActivityNumDbqd() { return RunsLeft(ActivityId::kDaoBaoQiangDao); }
  static bool IsSsOrFeBySceneId(int sceneId);

  Page CurrentPage() const { return static_cast<Page>(curSelectedIndex); }
  SsFeQdActivityItem& GetOrCreateActivityItem(int type) { return DicActivityInfo[type]; }
  SsFeQdActivityItem& GetCurActivityItem() { return GetOrCreateActivityItem(curSelectedType); }
  Ptr<SsFeQdActivitySceneItem> GetCurSceneItem();

  // The player's choices. Each asks for what is to be shown next.
  void SelectPage(int index);
  void SelectScene(int sceneId);
  void RequestMonsterCur();  // the server is asked only once
  void RefreshMonsterCur();
  void GotoMonsterCur(int monsterUid) { GotoMonster(curSelectedType, curSelectedSceneId, monsterUid); }
  void GotoMonster(int type, int sceneId, int monsterUid);  // once the server lets the player into its map

 protected:
  void Frame() override;

 private:
  enum class LookingForMonsterState { None, WaitingForCheck, GoingMonsterPoint };

  static bool IsOpen(int activity);
  static int RunsLeft(int activity);  // today
  int* LastSceneOfPage();             // null without a page

  void RecvS2CMapRefreshLead(const msg::S2CMapRefreshLead& leads);
  void RecvS2CMonsterRefreshLead(const msg::S2CMonsterRefreshLead& leads);
  void RecvS2CMapIsJoin(const msg::S2CMapIsJoin& answer);

  std::map<int, SsFeQdActivityItem> DicActivityInfo;  // by kind
  LookingForMonsterState _lookingForMonsterState = LookingForMonsterState::None;
  Ptr<SsFeQdActivityMonsterItem> _curLookingForMonsterItem;
};

}  // namespace G
