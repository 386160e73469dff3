/*
 * Opens small windows built around one widget or a few nodes, feeds them tables, texts, time or
 * presses, and compares what they then show or send. Put writes a template with the wanted widget
 * under "Part" and hands back that widget from the opened window. The tables and texts have to be
 * given before the widget reads them, so each test gives them first.
 */
#include "config/records/NewItemPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "engine/widgets/Image.h"
#include "features/games/GameNoticeProxy.h"
#include "features/quests/QuestNotes.h"
#include "framework/EmberFacade.h"
#include "tests/GiveTables.h"
#include "tests/WindowTest.h"
#include "ui/dialogs/TipsMsgBox.h"
#include "ui/input/UIScale.h"
#include "ui/widgets/NeedItem.h"
#include "world/scene/SceneController.h"

namespace parts_test {
namespace {

using engine::Ref;
using engine::SceneNode;

// Widgets that windows are put together from.
class PartsTest : public WindowTest {
 protected:
  // A window that holds one of them.
  template <class T>
  static Ref<T> Put() {
    // The template names the widget by its registered class. The entry "" is the window's root,
    // and "Part" is the node that Find looks up below.
    WriteFile("content/resources/Template/Host.json",
              "{\"\": {\"DarkView\": {}}, \"Part\": {\"" + std::string(engine::ClassOf<T>().name) + "\": {}}}");
    return G::UIManager::ShowUI({.path = "Template/Host"})->template Find<T>("Part");
  }
};

TEST_F(PartsTest, ListsTheNoticesOfAMap) {
  GiveTexts(R"([22500782, "{0} notices"])");
  // The "7|8" lists the maps whose notices are shown: 7 and 8 show theirs, while 9 shows nothing
  // although its count is 1.
  GiveTable<G::SystemParamPo>(R"([479, "", "7|8"])");
  G::ScenePo scene;
  G::SceneController::curScenePo = engine::Row<G::ScenePo>(&scene);
  auto& notices = G::GameNoticeProxy::Instance()->m_MapNoticeDict;
  const auto box = Put<G::TipsMsgBox>();
  const auto shown = [&](int id, int count) {
    scene.id = id;
    notices.Set(1, count);
    // Nothing tells the box of the change here, so it gets 0.6 seconds to notice the new map and
    // count.
    engine_.Run(0.6f);
    return box->m_RectTrans->Active() ? box->m_TxtMsg->GetText() : "-";
  };
  EXPECT_EQ(shown(7, 2), "2 notices");
  EXPECT_EQ(shown(7, 0), "-");
  EXPECT_EQ(shown(8, 1), "1 notices");
  EXPECT_EQ(shown(9, 1), "-");
  // The row refers to a local variable, so the static must let go of it before the test returns.
  G::SceneController::curScenePo = {};
}

TEST_F(PartsTest, MarksWhatIsLacking) {
  GiveTexts(R"([1, "iron"], [22500466, "done"], [22500467, "lacking {0}"])");
  GiveTable<G::NewItemPo>(R"([10, 1, 0, 1])");
  const auto item = Put<G::NeedItem>();
  const auto set = [&](int count, bool met) {
    bool enough = false;
    item->SetData(10, count, enough, met);
    // SetData reports through its third argument whether there is enough, and the mark has to say
    // the opposite.
    EXPECT_NE(enough, item->m_NotEnough->Node().Active());
    return item->m_Txt->GetText();
  };
  // No item is given to the player, so a need of 1 is lacking; with met set, the text is "done"
  // whatever is owned.
  EXPECT_EQ(set(1, false), "lacking iron\nX 1");
  EXPECT_EQ(set(1, true), "done");
  EXPECT_NE(set(0, false).find("iron\nX 0"), std::string::npos) << "as many as needed are enough";
}

TEST_F(PartsTest, ShrinksWhilePressed) {
  const auto scale = Put<G::UIScale>();
  scale->Node().Add<engine::Image>();
  engine::Ui::Press(RefTo(&scale->Node()));
  EXPECT_EQ(scale->Node().Transform().LocalScale(), (engine::Vector3{0.95f, 0.95f, 0.95f}));
  engine::Ui::Release(RefTo(&scale->Node()));
  EXPECT_EQ(scale->Node().Transform().LocalScale(), (engine::Vector3{1, 1, 1}));
}

TEST_F(PartsTest, SendsTheTriggersOfAWindow) {
  struct Guide : G::Mediator {
    Guide() { On(G::NotificationConstant::START_DO_NOVICE, &Guide::Start); }
    void Start(int trigger) { log += std::to_string(trigger) + " "; }
    std::string log;
  } guide;
  G::EmberFacade::RegisterMediator(guide);
  WriteFile("content/resources/Template/Guided.json", R"({
    "": {"DarkView": {"TriggerList": ["@Later", "@Soon"]}},
    "Later": {"ExNoviceTrigger": {"Trigger": 5, "SecDelayInvoke": 1}},
    "Soon": {"ExNoviceTrigger": {"Trigger": 6, "SecDelayInvoke": 0.2}}})");
  G::UIManager::ShowUI({.path = "Template/Guided"});
  // Later is listed first but waits 1 second and Soon 0.2, so after 0.5 seconds only 6 has been
  // sent, and 5 follows by 1.5.
  engine_.Run(0.5f);
  EXPECT_EQ(guide.log, "6 ");
  engine_.Run(1);
  EXPECT_EQ(guide.log, "6 5 ");
}

}  // namespace
}  // namespace parts_test
