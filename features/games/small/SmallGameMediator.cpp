/*
 * Opens a window for a quest step, loads the template of the game named in the quest and puts a
 * copy into the window. Show starts the loading routine, Load waits for the asset and Start hands
 * the game its quest and its way to close. The window ends through Close, whether the game asks
 * for it, a note does or no game can be started.
 */
#include "features/games/small/SmallGameMediator.h"

#include "engine/assets/Assets.h"
#include "features/bag/BagNotes.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/games/GameNotes.h"
#include "features/games/OwnNotes.h"
#include "features/games/small/Divination.h"
#include "features/games/small/JigsawPuzzle.h"
#include "features/games/small/MedicationGame.h"
#include "features/items/PropTip.h"
#include "features/shop/ShopNotes.h"
#include "ui/images/RenderTextureKit.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Text.h"

namespace G {

SmallGameMediator::SmallGameMediator() : WindowMediator("SmallGameMediator") {
  On(NotificationConstant::SHOW_SMALL_GAME_VIEW, &SmallGameMediator::Show);
  On(NotificationConstant::CLOSE_SMALL_GAME_VIEW, &SmallGameMediator::Close, When::Live);
}

// A new game needs a row here besides its GameType; otherwise its window closes again at once.
const char* SmallGameMediator::TemplateOf(GameType type) {
  static constexpr std::pair<GameType, const char*> kGames[] = {
      {GameType::JigsawPuzzle, JigsawPuzzle::kTemplate},
      {GameType::Divination, Divination::kTemplate},
      {GameType::MedicationGame, MedicationGame::kTemplate},
      {GameType::ShowEffect, ShowEffect::kTemplate},
  };
  for (const auto& [game, path] : kGames) {
    if (game == type) return path;
  }
  return nullptr;
}

void SmallGameMediator::Show(Row<NewTaskPo> quest) {
  if (!quest) throw Fault(Fault::Kind::None, "检查小游戏任务类型");
  view.Open({.path = SmallGameView::kTemplate, .history = true}, [this, quest](SmallGameView& window, bool) {
    namespace N = NotificationConstant;
    SendNotification(N::HIDEN_NAVIGATION, window.uiAssetName());
    const auto kit = RenderTextureKit::Instance();
    // An earlier load still under way would put its game into the window after this one.
    kit->StopRoutine(loading_);
    loading_ = kit->StartRoutine(Load(quest));
    for (const NoteName<>& closing : {N::EQUIPMENT_LIST_CLOSE, N::CLOSE_BAGPOPUP, N::CLOSE_EXCHANGECURRENCY}) {
      SendNotification(closing);
    }
    PropTip::Hide();
  });
}

// The window has no button of its own, so it never stays without a game.
Routine SmallGameMediator::Load(Row<NewTaskPo> quest) {
  co_await EndOfFrame();
  const int type = text::Int(quest->para2, 0);
  Ref<SceneNode> prototype;
  // A para2 of 5 finds Divination; 4 is Eraser, which has no row, so the prototype stays null.
  if (const char* path = TemplateOf(static_cast<GameType>(type))) {
    const auto request = Assets::LoadAsync<SceneNode>(path);
    co_await request;
    prototype = request->Get<SceneNode>();
  } else {
    DebugUtil::log(Format("需要扩展小游戏类型 {0}", type), DebugUtil::INFO);
  }
  // The window may have been closed during the wait, and Close needs it.
  if (!view) co_return;
  if (!prototype) co_return Close();
  try {
    Start(prototype, quest);
  } catch (const Fault&) {
    // Init throws on a bad quest setting, for example; the empty window is closed before the fault
    // goes on.
    Close();
    throw;
  }
}

void SmallGameMediator::Start(const Ref<SceneNode>& prototype, Row<NewTaskPo> quest) {
  Destroy(game_);  // a quest may be started again while its game is open
  game_ = SceneNode::Copy(prototype);
  BaseUIView::setParent(game_, view.Node());
  game_->SetLayer(view.Node()->Layer());
  game_->SetActive(true);
  const auto game = game_->Get<SmallGameUnit>();
  // The quest must be set before Init, which may read it, as ShowEffect does.
  game->SetData(quest);
  game->OnClose = [this] { Close(); };
  game->Init();
}

void SmallGameMediator::Close() {
  // Sent first, while the view can still give the name under which Show hid the navigation.
  SendNotification(NotificationConstant::SHOW_NAVIGATION, view->uiAssetName());
  view.Close(true, true);
}

}  // namespace G
