#pragma once

#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"
#include "util/Cell.h"

namespace G {

class DynamicInfinityListRenderer;
class ItemCell;
class ITriggerTask;

struct ActiveTaskVO {
  Ptr<ITriggerTask> TriggerTask;
  bool m_Select = false;
};

struct ActiveTaskItemRenderer : DynamicInfinityItem {
  Ref<SceneNode> m_GoSelected, m_GoUnSelected;
  Ref<Text> m_TxtTaskName;

  void Fields(Binder& b) override;
  void Started() override;
  void OnRenderer() override;
};

struct NewTaskPanel : BaseUIView {
  static constexpr char kTemplate[] = "UI/NewTask/NewTaskPanel";

  struct RewardRow {
    Ref<Text> title;
    Ref<SceneNode> container;
    std::vector<Ref<ItemCell>> cells;

    void Bind(Binder& b, std::string_view path);
    void Show(Cell itemIds) const;
  };

  Ref<Button> m_BtnClose, m_BtnGo, m_BtnCancel;
  Ref<DynamicInfinityListRenderer> m_DynList;
  Ref<Text> m_TxtName, m_TxtDesc;
  Ref<SceneNode> detail, empty;  // one of them is shown
  RewardRow rewards, extraRewards;

  void Fields(Binder& b) override;
  static void PlayNpcVoice();
};

// The window with all running quests: what each is about, what it brings, and the choice to go or to give up.
class NewTaskMediator : public WindowMediator<NewTaskPanel> {
 public:
  NewTaskMediator();

 private:
  void Open(const std::optional<int>& taskType);
  void AddUiEvent();
  void Refresh();
  void InitDataList(int taskType);  // 0 selects the first
  void OnItemSelect(const Ptr<ActiveTaskVO>& item);
  void SetPanelInfo(const Ptr<ActiveTaskVO>& vo);
  void GiveUp() const;
  void Go();
  void ClosePanel() { view.Close(true, true); }

  Ptr<ActiveTaskVO> m_CurrentSelectTaskVO;
};

}  // namespace G
