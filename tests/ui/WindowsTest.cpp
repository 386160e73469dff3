/*
 * Checks how UIManager opens, stacks, keeps and closes windows, and the helpers built on it:
 * Window, WindowMediator, TabHost and FillRows. Most tests open empty windows by template path,
 * let the queue settle, and compare the names shown on a layer or a log that the callbacks write.
 * HideUI and Close destroy a window unless their first flag is false, and with the second they
 * animate it away. A Ref to a destroyed object tests as false, which is how the tests tell a
 * window that was kept from one that was built anew.
 */
#include "engine/canvas/FadeGroup.h"
#include "engine/core/Lacks.h"
#include "engine/widgets/Button.h"
#include "framework/EmberFacade.h"
#include "tests/WindowTest.h"
#include "ui/UiNotes.h"
#include "ui/Window.h"
#include "ui/WindowKind.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/helpers/Rows.h"
#include "ui/input/PointerClickListener.h"
#include "ui/tabs/TabHost.h"

namespace windows_test {
namespace {

using engine::Binder;
using engine::Ref;
using engine::SceneNode;
using G::BaseUIView;
using G::CanvasLayerOption;
using G::UIManager;

struct AView : BaseUIView {
  Ref<engine::Button> btnClose;
  // The base class binds its own parts first; an override that left this call out would leave
  // those unbound.
  void Fields(Binder& b) override {
    BaseUIView::Fields(b);
    b.Part(btnClose, "BG/btn_close");
  }
};
// Counts the calls of resetView, so that a test can tell a window that was shown again from one
// left alone.
struct BView : BaseUIView {
  int resets = 0;
  void resetView() override { ++resets; }
};
struct OwnWayView : BaseUIView {  // comes in by an animation of its own
  void PlayUIShowAni() override { canvasGroup()->alpha = 1; }
};
// Registered for a template like the windows, but it isn't a BaseUIView, so UIManager can't show
// it.
struct NoView : engine::Component {};

// What was sent, by name.
struct Listener : G::Mediator {
  explicit Listener(std::initializer_list<std::string_view> names) {
    for (const auto name : names) Listen(name, &Listener::Note);
  }
  // Names are parted by single spaces with none at the end, so a test can compare the whole
  // string, order included.
  void Note(const G::Note& note) { heard += (heard.empty() ? "" : " ") + std::string(note.name); }
  std::string heard;
};

class WindowsTest : public WindowTest {
 protected:
  WindowsTest() {
    // The path has a folder more than the others, yet the window is known by the last part alone,
    // "AView".
    engine::Register<AView>({"Template/A/AView"});
    engine::Register<BView>({"Template/BView"});
    engine::Register<OwnWayView>({"Template/OwnWayView"});
    engine::Register<NoView>({"Template/NoView"});
  }
  // Opens a window and waits for it.
  Ref<BaseUIView> Open(std::string path, bool history = false) {
    Ref<BaseUIView> shown;
    // A window that can't be built never calls back, and the result stays empty. Settle has to
    // come before the return, since the callback writes to a local variable.
    UIManager::ShowUIAsync({.path = std::move(path), .history = history},
                           [&](const Ref<BaseUIView>& view) { shown = view; });
    Settle();
    return shown;
  }
};

TEST_F(WindowsTest, BuildsOneInAFrameInTheOrderOfTheRequests) {
  std::string order;
  for (const char* path : {"Template/A/AView", "Template/BView", "Template/A/AView"}) {
    UIManager::ShowUIAsync({.path = path}, [&](const Ref<BaseUIView>& view) { order += view->uiAssetName() + " "; });
  }
  // This stops at the first frame that delivers a window. Only AView may have come by then, and
  // BView follows one frame later.
  engine_.RunUntil([&] { return !order.empty(); }, 1);
  EXPECT_EQ(order, "AView ");
  engine_.Step();
  EXPECT_EQ(order, "AView BView ") << "a request for what is on its way is dropped";
  EXPECT_EQ(Shown(), "AView BView");

  const auto a = UIManager::GetUI("AView");
  EXPECT_TRUE(Open("Template/A/AView") == a);
  EXPECT_EQ(Shown(), "BView AView") << "in front again";
  UIManager::HideUI("AView", false);
  EXPECT_EQ(Shown(), "BView");
  EXPECT_TRUE(Open("Template/A/AView") == a) << "kept";
  UIManager::HideUI("AView");
  EXPECT_FALSE(a);
  // UIManager isn't told of this, and has to notice by itself that the window it knew is gone.
  engine::Destroy(RefTo(&UIManager::GetUI("BView")->Node()));
  ASSERT_TRUE(Open("Template/BView")) << "destroyed by anyone, it is built anew";
  UIManager::HideUI("BView");
  EXPECT_EQ(Shown(), "") << "and known again";
}

TEST_F(WindowsTest, DropsWhatCannotBeBuilt) {
  UIManager::ShowUIAsync({.path = "Template/Missing"}, [](const Ref<BaseUIView>&) { FAIL(); });
  UIManager::ShowUIAsync({.path = "Template/NoView"}, [](const Ref<BaseUIView>&) { FAIL(); });
  EXPECT_TRUE(Open("Template/BView")) << "the queue moves on";
  EXPECT_FALSE(UIManager::ShowUI({.path = "Template/Missing"}));
  EXPECT_EQ(Shown(), "BView");
  // The two queued requests and the direct one each left one error. Taking them shows that the
  // failures were reported and not passed over.
  EXPECT_EQ(TakeCaught(), 3u);
}

TEST_F(WindowsTest, BringsBackWhatAWindowCovered) {
  Open("Template/A/AView", true);
  Open("Template/BView", true);
  EXPECT_EQ(Shown(), "BView");
  // AView is already in the history, below BView. Asking for it again brings it to the front, and
  // once it is put away BView is in front, as getPeekView confirms.
  Open("Template/A/AView", true);
  EXPECT_EQ(Shown(), "AView");
  UIManager::HideUI("AView", false);
  EXPECT_EQ(Shown(), "BView");
  EXPECT_EQ(UIManager::getPeekView()->uiAssetName(), "BView");

  Listener listener({G::NotificationConstant::UI_OPEN_FROM_UI_MANAGER});
  G::EmberFacade::RegisterMediator(listener);
  const auto front = UIManager::GetUI("BView")->Node().Get<BView>();
  const int resets = front->resets;
  Open("Template/BView", true);
  EXPECT_EQ(listener.heard, "") << "it is in front already";
  EXPECT_EQ(front->resets, resets + 1) << "and shown again";
  // Without history the same call is announced, though the window is in front as before.
  Open("Template/BView");
  EXPECT_EQ(listener.heard, "UI_OPEN_FROM_UI_MANAGER");
}

TEST_F(WindowsTest, ClosesAllOrAllButSome) {
  Open("Template/A/AView");
  UIManager::ShowUI({.path = "Template/BView", .layer = CanvasLayerOption::Window});
  Listener listener{"HIDE_SKILL_VIEW", "HIDE_GET_WAY_VIEW", "CLOSE_UI"};
  G::EmberFacade::RegisterMediator(listener);
  // Its name is one that CleanAllUIExcept leaves to a controller. No controller for it is
  // registered here, so the panel stays and only the notifications show that it was asked to
  // close.
  struct SkillPanel : BaseUIView {};
  engine::Register<SkillPanel>({"Template/SkillPanel"});
  Open("Template/SkillPanel");
  UIManager::CleanAllUIExcept({"AView"});
  EXPECT_EQ(Shown(), "AView SkillPanel") << "the panel is closed by its own controller";
  EXPECT_EQ(Shown(CanvasLayerOption::Window), "");
  EXPECT_EQ(listener.heard, "HIDE_SKILL_VIEW HIDE_GET_WAY_VIEW CLOSE_UI");

  // A name that belongs to no window is noted as lacking, so a misspelt exception shows up. AView,
  // spelled right, is not noted.
  UIManager::CleanAllUIExcept({"AView", "AVeiw"});
  EXPECT_EQ(engine::Lacks::Take(), std::set<std::string>{"window AVeiw"});

  // Windows on the CachePool layer outlive even CleanAllUI; the Ref proves that this one wasn't
  // destroyed.
  const auto pooled = UIManager::ShowUI({.path = "Template/BView", .layer = CanvasLayerOption::CachePool});
  UIManager::CleanAllUI();
  EXPECT_EQ(Shown(), "");
  EXPECT_TRUE(pooled);
  EXPECT_FALSE(UIManager::HasView("AView"));

  UIManager::ShowUIAsync({.path = "Template/A/AView"});
  UIManager::ShowUIAsync({.path = "Template/BView", .layer = CanvasLayerOption::System});
  UIManager::ShowUIAsync({.path = "Template/SkillPanel", .layer = CanvasLayerOption::Loading});
  // Requests still in the queue are dropped as well, or their windows would open after the
  // cleaning. Those for the Loading layer are carried out all the same.
  UIManager::CleanAllUI();
  Settle();
  EXPECT_EQ(Shown() + Shown(CanvasLayerOption::System), "") << "they were on their way";
  EXPECT_EQ(Shown(CanvasLayerOption::Loading), "SkillPanel");
}

TEST_F(WindowsTest, AWindowIsTreatedAsItsRegistrationSays) {
  static constexpr char kClose[] = "CLOSE_BY_CONTROLLER";
  // Each row is a kind of window, with whether an invitation waits while it is open and what
  // remains after two cleanings: one with an empty list and one that names MiniActivityView. A
  // window that stays is left by the first and closed by the second.
  const struct {
    const char* what;
    G::WindowKind kind;
    bool invitationsWait;
    const char *cleared, *clearedWithAll;  // what is left, and the controller's notification
  } kinds[] = {
      {"plain", {}, false, "", ""},
      {"asks", {.asks = true}, true, "", ""},
      {"stays", {.stays = true}, false, "KindView", ""},
      {"closed by", {.closedBy = {kClose}}, false, "KindView CLOSE_BY_CONTROLLER", "KindView CLOSE_BY_CONTROLLER"}};
  Listener listener({kClose});
  G::EmberFacade::RegisterMediator(listener);
  for (const auto& [what, kind, invitationsWait, cleared, clearedWithAll] : kinds) {
    SCOPED_TRACE(what);
    // The same template is registered again for each kind. HideUI at the end of the round destroys
    // the window, so the next one is built under the new registration.
    G::RegisterWindow<BView>("Template/KindView", kind);
    Open("Template/KindView");
    bool invited = false;
    // An invitation that comes while the window is open is let through within a frame, unless the
    // window itself asks something. It then comes once the window is gone, which the end of the
    // round checks.
    G::InvitationProxy::Instance()->Ask(G::InvitationKind::Guild, [&] { invited = true; });
    engine_.Step();
    EXPECT_EQ(!invited, invitationsWait);
    const auto leftBy = [&](std::vector<std::string> listed) {
      // The cleaning before may have closed the window, so it is opened again. The notes are
      // cleared after that, so that only those of the cleaning count.
      Open("Template/KindView");
      listener.heard.clear();
      UIManager::CleanAllUIExcept(std::move(listed));
      return Shown() + (listener.heard.empty() ? "" : " " + listener.heard);
    };
    EXPECT_EQ(leftBy({}), cleared);
    EXPECT_EQ(leftBy({"MiniActivityView"}), clearedWithAll) << "who names this one names all that stay";
    UIManager::HideUI("KindView");
    engine_.Step();
    EXPECT_TRUE(invited);
  }
}

TEST_F(WindowsTest, SlidesAndFades) {
  const auto view = Open("Template/BView");
  auto& b = dynamic_cast<BView&>(*view);
  EXPECT_EQ(b.resets, 1);
  UIManager::HideUI("BView", false, true);
  engine_.Run(0.1f);
  EXPECT_LT(view->canvasGroup()->alpha, 1);
  // Showing the window without an animation has to stop the one that is fading it. Otherwise, a
  // second later, it would be hidden, transparent or out of place.
  UIManager::ShowUI({.path = "Template/BView"});
  engine_.Run(1);
  EXPECT_EQ(Shown(), "BView") << "shown again before it had gone";
  EXPECT_EQ(view->canvasGroup()->alpha, 1);
  EXPECT_NEAR(view->Node().Transform().Position().y, 0, 0.001);
  // The second round finds whatever the first left behind, such as a position that shifts a little
  // with each showing.
  for (int i = 0; i < 2; ++i) {
    UIManager::HideUI("BView", false);
    UIManager::ShowUI({.path = "Template/BView", .animation = true});
    EXPECT_EQ(view->canvasGroup()->alpha, 0);
    engine_.Run(1);
    EXPECT_EQ(view->canvasGroup()->alpha, 1);
    EXPECT_NEAR(view->Node().Transform().Position().y, 0, 0.001);
  }
  // Three more showings have added just one call, so being shown doesn't always mean being reset.
  EXPECT_EQ(b.resets, 2);
  UIManager::HideUI("BView", true, true);
  // With an animation the window is destroyed only when the fade has ended, so it still exists
  // here and is gone a second later.
  EXPECT_TRUE(view);
  engine_.Run(1);
  EXPECT_FALSE(view);

  const auto own = Open("Template/OwnWayView");
  UIManager::HideUI("OwnWayView", false, true);
  engine_.Run(1);
  // Hiding slides the node to -20 and leaves it there. The window's own animation sets only the
  // transparency, so the position has to be put right apart from it, and at once.
  EXPECT_NEAR(own->Node().Transform().Position().y, -20, 0.001);
  UIManager::ShowUI({.path = "Template/OwnWayView", .animation = true});
  EXPECT_NEAR(own->Node().Transform().Position().y, 0, 0.001);

  const auto hurried = UIManager::ShowUI({.path = "Template/A/AView", .animation = true});
  engine_.Run(0.1f);
  // The hide begins while the window is still sliding in. If it took the place of that moment for
  // the resting place, the next showing would stop short of 0.
  UIManager::HideUI("AView", false, true);
  UIManager::ShowUI({.path = "Template/A/AView"});
  EXPECT_NEAR(hurried->Node().Transform().Position().y, 0, 0.001) << "though it had never arrived";
}

TEST_F(WindowsTest, AWindowKnowsWhetherItIsFresh) {
  G::Window<AView> window;
  std::string log;
  const auto open = [&](std::string name) {
    // The name is copied, since the callback may run after this lambda has returned. A "+" in the
    // log marks a window that was built for the call.
    window.Open({.path = "Template/A/AView"}, [&log, name](AView&, bool fresh) { log += name + (fresh ? "+ " : " "); });
  };
  open("a");
  // Both wishes wait for the same window, and the second replaces the callback of the first, so
  // "a" never reaches the log.
  open("b");
  EXPECT_FALSE(window);
  Settle();
  EXPECT_EQ(log, "b+ ") << "the last wish counts";
  window.Close(false);
  open("c");
  // A window that was only put away is there at once, so the callback has run before Open returns
  // and no Settle is needed.
  EXPECT_EQ(log, "b+ c ");
  window.Close();
  EXPECT_FALSE(window);

  open("d");
  // Closing also withdraws a wish that is still on its way: neither the callback nor the window
  // may come later.
  window.Close();
  engine_.Run(1);
  EXPECT_EQ(log, "b+ c ") << "closed on its way";
  EXPECT_EQ(Shown(), "");
  open("e");
  Settle();
  EXPECT_EQ(log, "b+ c e+ ");
}

TEST_F(WindowsTest, AClosingWindowSwallowsTouches) {
  int taps = 0;
  G::Window<AView> window;
  const G::WindowSpec spec{.path = "Template/A/AView"};
  window.Open(spec, [&](AView& view, bool fresh) {
    // A window that was put away keeps its handlers, so they are added only when it is fresh.
    // Adding them at each opening would count one click twice.
    if (fresh) G::Click(view.btnClose, [&] { ++taps; });
  });
  Settle();
  // The button is kept apart from the window, because window is empty as soon as a destroying
  // Close is called, while the button can still be touched until the fade ends.
  const auto button = window->btnClose;
  window.Close(false, true);
  EXPECT_TRUE(engine::Ui::Click(button)) << "it doesn't fall through";
  EXPECT_EQ(taps, 0);
  window.Open(spec);
  engine::Ui::Click(button);
  EXPECT_EQ(taps, 1) << "back before it had gone";
  window.Close(true, true);
  engine::Ui::Click(button);
  EXPECT_EQ(taps, 1);
  EXPECT_FALSE(window) << "though it still fades";
  // The old window is still fading, but the handle has let go of it and has to take hold of one
  // again.
  window.Open(spec);
  Settle();
  EXPECT_TRUE(window);
}

TEST_F(WindowsTest, AWindowsDelaysRunWhileItIsCovered) {
  std::string log;
  const auto a = Open("Template/A/AView", true), b = Open("Template/BView", true);
  a->Later(1, [&] { log += "a"; });
  b->Later(1, [&] { log += "b"; });
  engine_.Run(0.9f);
  UIManager::HideUI("BView", true, true);
  // Both delays were due at 1 second, and 1.1 have passed. The one of the covered window has run,
  // so its time counted while it was hidden; the one of the closing window was dropped, though the
  // window still fades.
  engine_.Run(0.2f);
  EXPECT_EQ(log, "a") << "not while it closes";

  const auto covered = SceneNode::Make("Covered");
  covered->SetActive(false);
  // This page has never been active when its parent is destroyed, and its delay has to go with it
  // all the same.
  SceneNode::Make("Page", covered)->Add<AView>()->Later(1, [&] { log += "never seen"; });
  Destroy(covered);
  engine_.Run(1.1f);
  EXPECT_EQ(log, "a");
}

TEST_F(WindowsTest, NewsFillAnOpenWindowWhereItIs) {
  std::string log;
  G::Window<AView> window;
  const G::WindowSpec spec{.path = "Template/A/AView", .history = true};
  const auto tell = [&](std::string news) {
    // Keep fills the window wherever it is: "b" reaches it under BView without bringing it to the
    // front. Once it was put away, "c" shows it again as it was, and after a real Close "d" gets a
    // fresh one.
    window.Keep(spec, [&log, news](AView&, bool fresh) { log += news + (fresh ? "+ " : " "); });
    Settle();
  };
  tell("a");
  Open("Template/BView", true);
  tell("b");
  EXPECT_EQ(Shown(), "BView") << "covered";
  UIManager::HideUI("BView");
  window.Close(false);
  tell("c");
  EXPECT_EQ(Shown(), "AView") << "put away before";
  window.Close();
  tell("d");
  EXPECT_EQ(log, "a+ b c d+ ");
}

TEST_F(WindowsTest, AControllerHearsThatItsViewIsGone) {
  // Closed has to be called once when the view is destroyed, whoever did it: the owner, UIManager,
  // a cleaning or the engine. Putting the view away isn't such an end.
  struct Owner : G::WindowMediator<AView> {
    void Open(bool animation = false) { view.Open({.path = "Template/A/AView", .animation = animation}); }
    void Closed() override { ++closed; }
    using WindowMediator::view;
    int closed = 0;
  } owner;
  const auto closedBy = [&](const std::function<void()>& act) {
    owner.Open();
    Settle();
    // The count starts after the opening, so that only what act does is counted. The half second
    // that follows lets an animated closing finish.
    owner.closed = 0;
    act();
    engine_.Run(0.5f);
    return owner.closed;
  };
  EXPECT_EQ(closedBy([&] { owner.view.Close(false); }), 0) << "only put away";
  EXPECT_EQ(closedBy([&] { owner.view.Close(true, true); }), 1);
  EXPECT_EQ(closedBy([] { UIManager::HideUI("AView"); }), 1);
  EXPECT_EQ(closedBy([] { UIManager::CleanAllUI(); }), 1);
  EXPECT_EQ(closedBy([&] { Destroy(owner.view.Node()); }), 1);
  EXPECT_EQ(closedBy([&] {
              const auto node = owner.view.Node();
              // The view is let go and taken back while its node lives on. Neither step is an end,
              // so Closed must stay silent.
              owner.view.Adopt({});
              owner.view.Adopt(node);
            }),
            0);
  EXPECT_EQ(closedBy([&] {
              owner.view.Adopt({});
              UIManager::HideUI("AView");
            }),
            0)
      << "let go before";
}

TEST_F(WindowsTest, ShowsThePagesOfAHost) {
  static constexpr G::NoteName<Ref<SceneNode>> kShowA{"SHOW_A"}, kShowB{"SHOW_B"};
  // When a page is shown, TabHost sends its notification with the page's node. The controller of
  // the page is reached in that way alone and not by the host.
  static constexpr G::TabPage kPages[] = {{.tab = 1, .path = "Template/A/AView", .shown = kShowA},
                                          {.tab = 2, .path = "Template/BView", .shown = kShowB}};
  struct Page : G::WindowMediator<AView> {
    Page() : WindowMediator("Page") { Listen("SHOW_A", &Page::Show); }
    // Adopt tells whether the node is new to the view, so a controller knows whether to set the
    // page up or only to refresh it.
    void Show(const G::Any& body) { log += view.Adopt(body) ? "fresh " : "again "; }
    std::string log;
  } page;
  G::EmberFacade::RegisterMediator(page);
  struct HostView : BaseUIView {};
  engine::Register<HostView>({"Template/HostView"});
  const auto host = Open("Template/HostView");
  const auto parent = SceneNode::Make("Pages", RefTo(&host->Node()));
  G::TabHost tabs(host, parent, kPages);
  // Select says whether it did anything: there is no tab 3, and choosing the current tab again
  // changes nothing.
  EXPECT_FALSE(tabs.Select(3));
  EXPECT_TRUE(tabs.Select(1));
  EXPECT_FALSE(tabs.Select(1));
  Settle();
  EXPECT_EQ(page.log, "fresh ");
  tabs.Select(2);
  Settle();
  EXPECT_TRUE(tabs.Page(2)->ActiveInScene());
  EXPECT_FALSE(tabs.Page(1)->ActiveInScene());
  tabs.Select(1);
  // The page was kept while the other tab was open, so it is shown without a Settle and its
  // controller is told of the same node again.
  EXPECT_EQ(page.log, "fresh again ");
  EXPECT_TRUE(tabs.Page(1)->Parent() == parent && tabs.Page(1)->ActiveInScene());

  // The node may also come in a list with other values, and Adopt has to find it there.
  page.Show(engine::ListOf(1, tabs.Page(1)));
  EXPECT_EQ(page.log, "fresh again again ");

  // The page is destroyed behind the host's back. Tab 1 is still the chosen one, but Select has to
  // see that its page is gone and build it anew.
  UIManager::HideUI("AView");
  EXPECT_TRUE(tabs.Select(1)) << "closed by itself";
  Settle();
  EXPECT_EQ(page.log, "fresh again again fresh ");

  UIManager::HideUI("HostView");
  engine_.Step();
  const auto second = Open("Template/HostView");
  tabs = G::TabHost(second, RefTo(&second->Node()), kPages);
  tabs.Select(2);
  // The host closes before its page has come. The page must then not appear, having no place to
  // go.
  UIManager::HideUI("HostView");
  Settle();
  EXPECT_FALSE(UIManager::GetUI("BView")) << "its host has gone";
  // Each round closes the host while BView may still be on its way to it, then opens a new host
  // and asks for BView again. UIManager drops requests for what is already coming, so this one
  // could be lost with the old host.
  for (int i = 0; i < 2; ++i) {
    UIManager::HideUI("HostView");
    const auto again = UIManager::ShowUI({.path = "Template/HostView"});
    tabs = G::TabHost(again, RefTo(&again->Node()), kPages);
    tabs.Select(2);
  }
  Settle();
  EXPECT_TRUE(tabs.Page(2)) << "asked for while it was on its way to the host before";
}

TEST_F(WindowsTest, FillsRows) {
  const auto parent = SceneNode::Make("Parent"), row = SceneNode::Make("Row");
  SceneNode::Make("Header", parent);
  const auto fill = [&](int n) {
    // The last argument is the number of children to leave alone at the start, here the header.
    // Row i is thus child i + 1.
    G::FillRows(
        parent, row, n, [](SceneNode& node, int i) { node.SetName(std::to_string(i)); }, 1);
    std::string names;
    for (const auto& child : parent->Children()) names += child->Active() ? child->Name() + " " : "- ";
    return names;
  };
  EXPECT_EQ(fill(2), "Header 0 1 ");
  // Rows that aren't needed are switched off and not removed, which the "-" shows. The next call
  // uses them again and makes only those that are still lacking.
  EXPECT_EQ(fill(1), "Header 0 - ");
  EXPECT_EQ(fill(3), "Header 0 1 2 ");
}

}  // namespace
}  // namespace windows_test
