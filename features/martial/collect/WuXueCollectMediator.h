/*
 * Declares the widgets of the collection event's page and the mediator that fills them. The
 * component structs name their children in Fields, so a widget may be used once its Component has
 * been bound. The mediator takes a panel node in ShowView, draws a task into a WuXueCollectItem
 * through ShowTask, and hands a clicked icon's Type, art and quest to OnWuXueIconClick.
 */
#pragma once

#include "features/martial/WuXueCollectProxy.h"
#include "hud/unlock/Window_ID.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
class ItemIconCell;
// Named here without a definition; code that reads a quest's columns must include the record's own
// header.
struct NewTaskPo;

// One of the arts that a task asks for.
struct WuXueCollectIcon : Component {
  // Counting starts at 1, so Owned is 2, Missing 3 and Locked 4, and a zero value is none of the
  // four.
  enum class Type { Placed = 1, Owned, Missing, Locked };

  Ref<ExtendImage> imgIcon;
  Ref<SceneNode> plus, mask, replace, unLock;
  Ref<Button> btn;

  void Fields(Binder& b) override;
  void SetInfo(Type type, int wuXueId);
};

struct WuXueCollectItem : Component {
  Ref<Text> texName, texProgress, texDesc;
  Ref<ItemIconCell> reward;
  // The underscore is needed because `not` is an operator token in C++ and cannot name a member.
  Ref<SceneNode> finish, not_;
  Ref<Button> btnReceive;
  std::vector<Ref<WuXueCollectIcon>> wuxueList;

  void Fields(Binder& b) override;
};

struct WuXueCollectGetWay : Component {
  Ref<Text> texName;
  Ref<Button> btnClick;

  void Fields(Binder& b) override;
};

struct WuXueCollectView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuXueCollect/WuXueCollect";

  Ref<Text> texEndTimer, texCondition;
  Ref<SceneNode> itemGroup, wayPanel, getWayGroup;
  Ref<WuXueCollectItem> item;
  Ref<Button> btnCloseGetWay;
  Ref<WuXueCollectGetWay> getWayItem;

  void Fields(Binder& b) override;
};

// The page of the collection event: its tasks, and for each art that one asks for, the next thing to do.
class WuXueCollectMediator : public WindowMediator<WuXueCollectView>, public IDataModel {
 public:
  WuXueCollectMediator();
  void Reset() override;

 private:
  using Type = WuXueCollectIcon::Type;
  static constexpr char kTimer[] = "WuXueCollectEndTimer";

  void ShowView(const Ref<SceneNode>& panel);
  void HideView();
  void QuestsChanged();
  void Changed();
  void SetInfo();
  bool ShowTimeLeft();
  void ShowTask(WuXueCollectItem& entry, const TaskVO& task);
  int ShowWanted(WuXueCollectItem& entry, Row<NewTaskPo> quest);  // answers how many are placed
  static void ShowRecorded(WuXueCollectItem& entry, Row<NewTaskPo> quest);
  void OnWuXueIconClick(Type type, const Ptr<WuXueVo>& vo, Row<NewTaskPo> quest);
  // Static, so the question and the target window must both come from the caller.
  static void AskToGo(const char* question, Window_ID window);
  void ShowWays(Row<NewTaskPo> quest);
  void OnGetWay(int way);
  void OnCloseGetWay();
};

}  // namespace G
