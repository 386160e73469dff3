#pragma once

#include "features/shop/NewShopType.h"
#include "framework/Note.h"
#include "hud/unlock/Window_ID.h"

namespace G {

// What opens each window. Others jump by ElfProxy::OpenUIByID.
class WindowJumps : NoteSender {
 public:
  using Args = std::vector<int>;

  static bool Run(Window_ID id, const Args& args);  // false when the id leads nowhere
  static void ToActivity(int activityId);
  static std::vector<Window_ID> Ids();  // all that lead somewhere

 private:
  using Jump = std::function<void(const Args&)>;
  using Shop = NewShopType;
  static constexpr int kItemArg = 1, kCountArg = 2;

  struct Row {
    Window_ID id;
    Jump jump;
    int feature = 0;  // without which no tab would be there; 0 where the window says so itself
  };
  static const std::vector<Row>& Table();

  // The kinds of rows. Only a shop asks which item it is about.
  static Jump Open(const auto& notification) {
    return [=](const Args&) { SendNotification(notification); };
  }
  static Jump Open(const auto& notification, auto tab) {
    return [=](const Args&) { SendNotification(notification, tab); };
  }
  static Jump OpenList(const NoteName<List<int>>& notification, std::vector<int> body) {
    return [=](const Args&) { SendNotification(notification, List<int>(body)); };
  }
  static Jump Companion(int tab);
  static Jump Activity(int activityId);
  static Jump Goods(Shop shop);
  static Jump ScoreGoods(int tab);

  // Rows of their own.
  static void Channelling(const Args&);
  static void OnlineReward(const Args&);
  static void StoneRoom(const Args&);
  static void Teacher(const Args&);
  static void GuildSkills(const Args&);
  static void Arena(const Args&);

  static int ItemOf(const Args& args);
  static bool PastFirstStoneRoom();
};

}  // namespace G
