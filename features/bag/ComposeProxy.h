#pragma once

#include "framework/GameFacade.h"
#include "util/IdNumberVo.h"
#include "util/OrderedMap.h"

namespace G {

// One recipe.
struct ComposeItem {
  int id = 0;
  int itemId = 0;                             // what it makes
  std::vector<IdNumberVo> costItem, costRes;  // items and resource points, for one
  bool isRed = false;                         // can be made
};

struct ComposeTab {
  int id = 0;
  int nameId = 0;
  OrderedMap<int, Ptr<ComposeItem>> itemDic;
  bool isExpand = true;
  bool isRed = false;
};

// The recipes by which materials become new items, and what is chosen of them on the compose page.
class ComposeProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kNone = -1;

  static ComposeProxy& Instance() { return Module<ComposeProxy>(); }
  void Init() override { DataModelManager::RegisterDataModel(this); }
  void Reset() override;

  int selectedTab = kNone, selectedItem = kNone;
  int JumpCount = 0;         // since the page last opened
  int oldLocateIdx = kNone;  // where the page last scrolled to

  const OrderedMap<int, Ptr<ComposeTab>>& ComposeDic();
  // With the filter, only those that can be made.
  static std::vector<Ptr<ComposeItem>> GetCompose(bool isFiter, const ComposeTab& tab);
  // The lines of the page: every tab, and the recipes of the open one. `locateId` is the line to scroll to.
  List<Any> GetDisplayList(bool isFiter, bool isResetSelectedTab, int& locateId);

  void updateSelectedTab(int tab);
  void updateSelectedComposeItem(int item) { selectedItem = item; }
  void ResetSelect() { selectedTab = selectedItem = kNone; }
  Ptr<ComposeItem> getSelectItem();
  bool IsSelectItem(int id) const { return id == selectedItem; }

  static int ItemMaxComposeNum(const ComposeItem& item);
  void RefreshRed();
  bool IsRed();

  // The chosen recipe; a valuable item is asked about first.
  void Compose(int composeCount);
  static void SendC2SItemCompose(int id, int composeCount);
  void ChangeNeedConfirmValue(bool isShowThisLogin) { isNeedConfirm = !isShowThisLogin; }

  // Open the page: at a recipe that takes the item, or at a tab.
  void JumpComposeByItemId(int itemId);
  void JumpComposeByTab(int type);

 private:
  Ptr<ComposeTab> FindTab(int id);
  void CollapseSelectedTab();
  void Select(ComposeTab& tab, int item);
  void BeginJump();
  static bool MayJump();

  OrderedMap<int, Ptr<ComposeTab>> composeDic;
  bool isNeedConfirm = true;
};

}  // namespace G
