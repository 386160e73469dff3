/*
 * Declares the panel, its two kinds of row and the data of a menu entry. The mediator sets the
 * lists' data, the texts and UpdaterFun, and the panel's frames call that function back.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class Gradient;

// Held by pointer in the mediator and in the list, so changing IsSelect there and refreshing the
// list is enough to redraw the choice.
struct SevenRankMenuData {
  int Day = 0;
  // Picks the name of the entry as an offset into the texts.
  int Type = 0;
  bool IsSelect = false;

  std::string ToString() const;
};

// A day of the menu; locked until the server is that old.
struct SevenRankMenuItem : DynamicInfinityItem {
  Ref<Text> m_TxtName;
  Ref<Gradient> m_Gra;
  Ref<SceneNode> m_GoLock;
  Ref<Image> m_Img;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

// A place of the ranking.
struct SevenRankContentItem : DynamicInfinityItem {
  Ref<Text> m_TxtName, m_TxtLv, m_TxtValue, m_TxtRank, m_TxtLvRank;
  Ref<Image> m_ImgHead, m_ImgRank, m_BtnImg;
  Ref<Button> m_BtnReward;
  Ref<SceneNode> m_GoMine;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

struct SevenRankPanel : BaseUIView {
  static constexpr char kTemplate[] = "Template/ActivityNotify/SevenRankPanel", kAtlas[] = "seven_rank_ui";

  Ref<Button> m_BtnClose, m_BtnReward;
  Ref<DynamicInfinityListRenderer> m_MenuDl, m_ContentDl;
  Ref<Text> m_TxtPlayer1Name, m_TxtDay, m_TxtTime, m_TxtRewareState, m_TxtMineRank, m_TxtMineFightValue;
  Ref<TextureImage> m_RawBody;
  // Empty until the first ranking arrives, and replaced by each later one.
  std::function<void()> UpdaterFun;  // runs in every tenth frame

  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;
};

}  // namespace G
