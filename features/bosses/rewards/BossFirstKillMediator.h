/*
 * Declares a page of first kills: the row of its list, the view with two reward lines, and the
 * mediator that joins them. A row knows only the view above it, from which it reads the selection
 * and calls the callback.
 */
#pragma once

#include "features/bosses/BossFirstKillProxy.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;
class ItemIconCell;

struct BossFirstKillItem : LoopItem {
  Ref<ExtendImage> imgBoss;
  Ref<SceneNode> kill, select, red;
  Ref<Text> name, level;

  void ScrollCellContent(const List<Any>& obj) override;
  void Fields(Binder& b) override;
};

struct BossFirstKillView : BaseUIView {
  static constexpr char kTemplate[] = "Template/BossFirstKill/BossFirstKillView";

  // The button and the two marks exclude one another; Show leaves one of them visible.
  struct RewardLine {
    std::vector<Ref<ItemIconCell>> rewards;
    Ref<Button> btnGet;
    Ref<SceneNode> cantGet, alreadyGet;

    void Bind(Binder& b, const std::string& path);
    void Show(BossFirstKillGetState state) const;
  };

  Ref<SceneNode> goNoOneKill, goOneKill;
  Ref<Text> txtKiller, txtBoss;
  RewardLine server, personal;
  Ref<LoopList> scrollRect;
  Ref<Button> btnGoto;

  // It is -1 until one is chosen. The list must be refreshed after each change, or the highlight
  // stays on the old row.
  int selected = -1;  // the monster of a boss
  // Empty until the mediator adopts the page and fills it in.
  std::function<void(int monsterId)> select;

  void Fields(Binder& b) override;
};

// The first kills, as a page of the new server's events.
class BossFirstKillMediator : public WindowMediator<BossFirstKillView> {
 public:
  static constexpr char NAME[] = "BOSSFIRSTKILL_MEDIATOR";

  BossFirstKillMediator();

  void onBtnCloseClick() { view.Close(); }

 private:
  void ShowView(const Ref<SceneNode>& page);
  void SelectBoss(int bossId);
  void Update();
  void UpdatePanelState(const BossFirstKillVo& boss) const;
  void GoToBoss() const;
};

}  // namespace G
