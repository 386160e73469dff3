/*
 * Declares the parts of the window for joining or founding a guild and the methods that fill them.
 * The parts are public, so that the code that opens the window can attach clicks and read the
 * inputs, while binding them stays protected. Texts that never change sit in one table, and those
 * with numbers or states are written by the Show methods.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/helpers/FixedLabels.h"

namespace G {

// Names are enough here, as the class holds these types only through Ref and Ptr.
class DynamicInfinityListRenderer;
class ExtendImage;
struct CommonWidgetUIData;
struct GangSimpleVO;
struct GangSortButton;

// Two pages: the list of guilds with the details of one, and the founding of a new one.
class GangCreateView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Guild/GangCreateView";
  // Lies outside the indexes of columns, so ShowArrow clears each arrow.
  static constexpr int kNoColumn = -1;

  Ref<Button> btn_close;
  Ref<Text> txt_title;
  Ref<SceneNode> tabMenu;
  Ptr<CommonWidgetUIData> cwd;

  Ref<SceneNode> joinPage, detail, detailBg;
  Ref<DynamicInfinityListRenderer> join_scroll;
  // The position in this list is the column number that ShowArrow takes.
  std::vector<Ref<GangSortButton>> columns;  // name, level, members
  Ref<TextInput> input_search;
  Ref<Button> btn_search, btn_join, btn_joinAll, btn_chat;
  Ref<Text> txt_join, txt_gangName, txt_declaration, txt_leader;

  Ref<SceneNode> createPage, createBg;
  Ref<TextInput> input_name, input_declaration;
  Ref<Text> txt_needLevel, txt_needGold, txt_cost;
  Ref<ExtendImage> img_cost;
  Ref<Button> btn_create;

  void ShowLabels(int needLevel, int needGold) const;
  void ShowPage(bool founding) const;
  void ShowArrow(int column, bool descending = false) const;
  void ShowDetails(const Ptr<GangSimpleVO>& guild) const;
  void ShowJoinState(bool applied, bool anyLeft) const;

 protected:
  void Fields(Binder& b) override;

 private:
  // Each entry joins a node's path with a text id, and the first adds a colon behind its text. The
  // paths must match the template's nodes. The same id may serve several nodes, as 22500299 does.
  static constexpr FixedLabels::Label kLabels[] = {
      {"Detail/txt_leaderLabel", 22500495, "："},
      {"Join/Columns/0/Text", 22500299},
      {"Join/Columns/1/Text", 22500477},
      {"Join/Columns/2/Text", 22500478},
      {"Join/btn_joinAll/Text", 22500476},
      {"Join/input_search/Placeholder", 22500496},
      {"Detail/txt_title", 22500491},
      {"Create/txt_cancel", 22500480},
      {"Create/Need/txt_title", 22500485},
      {"Create/Explain/txt_title", 22500488},
      {"Create/Explain/txt_line1", 22500489},
      {"Create/Explain/txt_line2", 22500490},
      {"Create/txt_name", 22500299},
      {"Create/txt_declaration", 22500491},
      {"Create/input_name/Placeholder", 22500492},
      {"Create/input_declaration/Placeholder", 22500493},
      {"Create/btn_create/Text", 22500494},
  };

  FixedLabels labels_{kLabels};
  Ref<Image> img_join;
};

}  // namespace G
