#pragma once

#include "features/items/ItemVO.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/input/GaveWay.h"
#include "ui/lists/DynamicInfinityItem.h"

// The two tabs of dropped equipment: a grid of slots each, and what is known of the selected one.
namespace G {

class DynamicInfinityListRenderer;
class ItemCell;
class ItemDetails;
class ItemSummary;
enum class TorvinBossLogType;

struct TorvinBossDropItem : DynamicInfinityItem {
  Ref<SceneNode> emptyBg;
  Ref<ItemCell> cell;

  void OnRenderer() override;
  void Fields(Binder& b) override;
};

struct TorvinBossDropView : BaseUIView {
  Ref<DynamicInfinityListRenderer> listRenderere;
  Ref<Text> txtCount, txtLog;
  Ref<Button> btnLog;
  Ref<SceneNode> none;  // says that there is nothing

  virtual void updatePopInfo(const Ptr<ItemVO>& item) = 0;  // may be none
  void Fields(Binder& b) override;
};

struct TorvinBossWaitRedeemView : TorvinBossDropView {
  static constexpr char kTemplate[] = "Template/TorvinBoss/TorvinBossWaitRedeemView";

  Ref<ItemDetails> Explain;
  Ref<Button> btnCancel, btnRedeem;

  void updatePopInfo(const Ptr<ItemVO>& item) override;
  void Fields(Binder& b) override;
};

struct TorvinBossWaitGetView : TorvinBossDropView {
  static constexpr char kTemplate[] = "Template/TorvinBoss/TorvinBossWaitGetView";

  Ref<ItemSummary> Explain;

  void updatePopInfo(const Ptr<ItemVO>& item) override;
  void Fields(Binder& b) override;
};

class TorvinBossDropMediator : public WindowMediator<TorvinBossDropView> {
 protected:
  struct Traits {
    const char* name;
    NoteName<Ref<SceneNode>> show;
    NoteName<> update, hide;
    NoteName<Ref<ItemCell>> selected;
    int capacity;
    TorvinBossLogType logType;  // the entry that tells whose it is
    int logText;
    int tab;  // from 1
  };

  explicit TorvinBossDropMediator(const Traits& traits);
  virtual std::vector<Ptr<ItemVO>> Drops() const = 0;
  virtual void BindButtons() {}

  Ptr<ItemVO> itemVo;  // the selected one
  GaveWay gaveWay_;    // it, to the first one

 private:
  void Show(const Ref<SceneNode>& page);
  void Rebuild();
  void OnCellSelected(const Ref<ItemCell>& cell);
  void Select(const Ptr<ItemVO>& item);
  std::string LogLine() const;
  void Close() { view.Close(); }

  const Traits traits_;
};

// The player's own equipment, to be bought back or given up.
class TorvinBossWaitRedeemMediator : public TorvinBossDropMediator {
 public:
  TorvinBossWaitRedeemMediator();

 private:
  std::vector<Ptr<ItemVO>> Drops() const override;
  void BindButtons() override;
  void Redeem();
  void GiveUp() const;
};

// That of others, which the player may collect.
class TorvinBossWaitGetMediator : public TorvinBossDropMediator {
 public:
  TorvinBossWaitGetMediator();

 private:
  std::vector<Ptr<ItemVO>> Drops() const override;
};

}  // namespace G
