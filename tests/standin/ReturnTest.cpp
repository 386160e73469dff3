#include "engine/assets/Sprite.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "features/friends/OwnNotes.h"
#include "features/friends/adding/AddFriendViews.h"
#include "standin/Tour.h"
#include "tests/FromEnvironment.h"
#include "tests/standin/RisingRole.h"
#include "tests/sweep/Fresh.h"

namespace G::roadtest {

// On a new line, after one that took along what the server had to say.
class Returning : public RisingRole {
 protected:
  // Answers what the main view shows, node by node, once late announcements have come and been
  // closed. Texts with a colon or ending in "ms", such as "12:30" or "45ms", are left out, since
  // two readings taken at different moments would differ in them.
  sweep::Hands::Facts ReadMainScreen() {
    player.Wait([] { return false; }, 20);  // what has opened is announced
    UIManager::CleanAllUIExcept();
    player.Wait([] { return false; }, 3);
    const auto runs = [](const std::string& text) { return text.find(':') != text.npos || text.ends_with("ms"); };
    return sweep::Hands::Read(RefTo(&UIManager::GetUI("MainView")->Node()), [=](const SceneNode& node) {
      std::string fact;
      if (const auto text = node.Get<engine::Text>(); text && !runs(text->GetText())) fact += "says " + text->GetText();
      if (const auto image = node.Get<engine::Image>(); image && image->ShownSprite()) {
        fact += "shows " + image->ShownSprite()->name;
      }
      return fact;
    });
  }
};

// The first reading follows a mere return, the second a logout and a whole login; a difference is
// something that the return failed to bring.
TEST_F(Returning, SeesTheMainScreenOfANewLogin) {
  ASSERT_TRUE(BeginAt(10));
  standIn.Set("deaf", "1");
  standIn.Set("level", "25");
  for (const char* news : {"spoils", "pay", "rise"}) standIn.Order(news);
  standIn.Set("deaf", "");
  sweep::Hands(player).LoseLine(standIn);
  const auto returned = ReadMainScreen();
  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  for (const auto& [path, change] : sweep::Hands::Compare(returned, ReadMainScreen())) {
    const bool isChat = path.find("/ChatBar/") != path.npos;  // which a new login begins without a line
    if (!isChat) ADD_FAILURE() << path << " " << change;
  }
}

TEST_F(Returning, SeesWhoIsRecommendedThoughTheAnswerWasLost) {
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  standIn.Set("deaf", "1");
  NoteSender::SendNotification(NotificationConstant::OPEN_ADD_FRIEND_VIEW_TWO);
  const auto seesSomebody = [] {
    const auto window = engine::World::FindOne<FAddFriendView>();
    return window && std::ranges::any_of(window->Node().AllBelow<AddFriendCellView>(),
                                         [](const auto& cell) { return cell->roleId != 0; });
  };
  // This wait has to run out: it shows that the list is still empty before the line goes, so that
  // the later success is owed to the return.
  EXPECT_FALSE(player.Wait(seesSomebody, 3));
  standIn.Set("deaf", "");
  sweep::Hands(player).LoseLine(standIn);
  EXPECT_TRUE(player.Wait(seesSomebody));
}

// Takes as long as the longest tour of ./test.
TEST_F(Returning, ShowsOnAllPagesWhatHasHappenedWithoutALine) {
  // Runs only where RETURNS is set to something other than 0.
  if (FromEnvironment("RETURNS", 0) == 0) GTEST_SKIP();
  ASSERT_TRUE(Pass(road.ToLogin(false)) && Pass(road.IntoGame()) && village.Promote());
  sweep::Fresh fresh(player, standIn, sweep::Fresh::News::Lost);
  Tour tour(player);
  tour.onPage = [&](const auto& window) { fresh.AfterPage(window); };
  EXPECT_TRUE(Pass(tour.Stations()));
}

}  // namespace G::roadtest
