// The part of SceneController that receives the hero in a scene and makes the scene playable.
#include "config/SceneDeployEntitiesPo.h"
#include "config/StaticGroup.h"
#include "config/define/MsgType.h"
#include "config/define/TaskType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "engine/core/Files.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/quests/NewGuideProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/shop/NewShopProxy.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/welfare/AwardFindProxy.h"
#include "features/welfare/FundTrack.h"
#include "features/welfare/NewWelfareProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "framework/Facade.h"
#include "framework/MessagerMgr.h"
#include "gm/SettingProxy.h"
#include "hud/HudNotes.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "hud/main/MainView.h"
#include "net/ReconnectProxy.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/UIManager.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/helpers/SoundUtil.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Text.h"
#include "world/Ground.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/camera/CameraController.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/combat/BuffMgr.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/TweenEffectController.h"
#include "world/effects/Shadows.h"
#include "world/scene/SceneFunction.h"
#include "world/scene/SceneState.h"
#include "world/scene/SceneType.h"
#include "world/story/StoryController.h"
#include "world/story/StoryMgr.h"

namespace G {

// A scene that was swapped in lists him anew. Nothing else tells how he stands there.
static void Renew(Hero& hero, const CharacterVo& listed) {
  // The values are copied into the record that the hero already has, so whoever holds that record
  // sees them. Position and rotation aren't among them: onHeroEnter() sets those on the body.
  CharacterVo& known = *hero.characterVo;
  known.batHp = listed.batHp;
  known.batHpMax = listed.batHpMax;
  known.lv = listed.lv;
  known.camp = listed.camp;
  known.joinCamp = listed.joinCamp;
  known.pkMode = listed.pkMode;
  known.gatherDic = listed.gatherDic;
  // Tested against the health just copied: a hero who lies dead but is listed with health left
  // stands up again, and one listed with 0 stays as he is.
  if (known.batHp > 0 && hero.currentStatus() == CharacterStatusType::DIE) hero.ChangeStatus(CharacterStatusType::IDLE);
  if (hero.characterInfoBar) hero.characterInfoBar->InitInfoBar();
  // Comes after the camps and the pkMode have been copied, so that the refresh doesn't work with
  // the old ones.
  CharacterWrap::RefreshAllIdentityType();
}

// Takes one of two ways. An unknown id gets a newly built hero and a shadow projector that follows
// him; a known one keeps its character, which is moved and brought up to date by Renew(). The
// scene's items and transmit points are added after both.
void SceneController::onHeroEnter(const Ptr<CharacterVo>& characterVo, Vector3 position, Vector3 rotation) {
  Guard("hero's arrival", [&] {
    if (!getCharacter(characterVo->id)) {
      // Has to come before initHero(), which overwrites `hero`: afterwards the former hero's id
      // could no longer be read from it, and he would stay listed.
      if (hero) delCharacter(hero->characterVo->id);
      initHero(characterVo, position, rotation);
      addShadowProjector();
    } else if (hero) {
      const auto mover = hero->Body();
      // The run is stopped before the body is moved, and the real point is reset only when the new
      // position is in place.
      mover->RunStop(false);
      mover->SetPosition(position);
      mover->Node().Transform().SetEuler(rotation);
      mover->ResetRealPoint();
      Renew(*hero, *characterVo);
      DebugUtil::log(
          Format("SceneController.addcharacter:错误：重复添加角色 ID:{0}|{1}", characterVo->id, characterVo->name()),
          DebugUtil::INFO);
    }
    // Harmless to repeat on a second arrival in the same scene, as the method returns while the
    // scene's record is loaded.
    addSceneItemList();
    addTransmitList();
  });
}

// Expects `curScenePo` to be set and the id to be free. The hero is stored in `hero` before he is
// listed, and both must be done before anything looks him up by CurrentHero() or by id.
void SceneController::initHero(const Ptr<CharacterVo>& characterVo, Vector3 position, Vector3 rotation) {
  DebugUtil::log("初始化主角 name:" + characterVo->name(), DebugUtil::INFO);
  hero = SceneNodeFactory::createHero(characterVo, position, Quaternion::Euler(rotation), true);
  addCharacter(hero);
  BuffMgr::initBuffToPool();
  // Started() adds the camera controller, so there may be none when a hero arrives very early.
  if (const auto cameras = CameraController::instance) {
    cameras->CheckIfShowDangerEffect();
    cameras->switchThirdPersonCamera();
  }
  // The old sounds are cleared first, so that the clearing can't reach the music that starts next.
  SoundUtil::clearAllPlaySound();
  SoundUtil::playBGM(curScenePo->music);
}

// Makes the projector once and afterwards only points it at the present hero. With a quality of 0
// or less there is none, and setHaloFlareState() then does nothing either.
void SceneController::addShadowProjector() {
  constexpr float kHeight = 4;
  const auto settings = Facade::Proxy<SettingProxy>();
  if (!hero || !settings || settings->SettingModel->iQuality <= 0 || !curScenePo) return;
  // The projector holds a pointer to the hero's node. It has to be set anew for each new hero, or
  // it would still refer to the node of the one who was disposed.
  const auto follow = [this] {
    if (const auto projector = _shadowProjector->Get<ShadowProjector>()) projector->_target = &hero->Node();
  };
  if (_shadowProjector) return follow();
  // Two numbers are needed, the angles about x and y: "50|30" tilts the light by 50 and turns it
  // by 30. They are read only when the projector is made.
  const auto angles = text::Ints(curScenePo->shadowDirection, '|');
  const auto light = Quaternion::Euler({static_cast<float>(angles.at(0)), static_cast<float>(angles.at(1)), 0});
  const auto source = ResourcesMgr::Load<SceneNode>("Template/ShadowProjector");
  if (!source) return;
  _shadowProjector = SceneNode::Copy(source, hero->Position() + Vector3::Up * kHeight, light);
  _shadowProjector->SetName("ShadowProjector");
  follow();
}

// The direction is kept in three places, which have to agree: the hero's record, his body and
// `moveDirect`. The last is read from the body, so it can be set only after the yaw.
void SceneController::SetHeroDirOnEnterNewScene() {
  const auto hero = CurrentHero();
  if (!hero || !curScenePo) return;
  const auto mover = hero->Body();  // a rider turns with its mount
  hero->characterVo->direct = static_cast<float>(curScenePo->roleRotationY);
  mover->SetYaw(hero->characterVo->direct);
  hero->moveDirect = mover->Node().Transform().Forward();
}

// Builds the windows of a step of the novice guide that is still to come, so that the step needn't wait for them.
static bool PreloadForGuideStep(int step, std::initializer_list<const char*> windows) {
  // False leaves the caller's flag unset, so a finished step is merely asked about again at the
  // next call.
  if (NewGuideProxy::Instance().IsGuideFinish(step)) return false;
  for (const char* path : windows) {
    // Each window is hidden as soon as it is ready. The callback may run after the loop has ended,
    // hence the copy of the path.
    UIManager::ShowUIAsync({.path = path, .layer = CanvasLayerOption::CachePool},
                           [path](const Ref<BaseUIView>&) { UIManager::HideUI(Files::NameOf(path), false); });
  }
  return true;
}

// The two sets are tracked apart, and a flag is set only when the loading of its set was really
// begun. From then on that set isn't requested again by this controller.
void SceneController::preLoadUI() {
  if (!_isPreLoadPetUI) {
    _isPreLoadPetUI =
        PreloadForGuideStep(NewGuideId::PetBattle, {"Template/Pet/PetPanelView", "Template/Pet/PetAttributeView",
                                                    "Template/Pet/PetBattleView", "Template/Pet/PetResultView"});
  }
  if (!_isPreLoadSkillUI) {
    _isPreLoadSkillUI = PreloadForGuideStep(
        NewGuideId::SkillUnderstand,
        {"Template/SkillPanel/SkillPanel", "Template/Skill/SkillView", "Template/WaiGongAssemble/WaiGongAssembleView",
         "Template/WuXueStudy/WaiGongWuXueStudyView", "Template/WuXueUnderstand/WuXueUnderstandChoosView"});
  }
}

// Collection points and false walls may be the client's own: the server doesn't announce them.
void SceneController::addSceneItemList() {
  // Added to the index in the full list, not to a count of those created: if only the entities at
  // 3 and 12 qualify, they get 90003 and 90012.
  constexpr int kFirstId = 90000;
  if (!curScenePo || sceneDeployEntitiesPo) return;
  // Stored before anything is checked, so the test above stops every further call until the record
  // is dropped. A scene that creates nothing is thus read only once as well.
  sceneDeployEntitiesPo = New<SceneDeployEntitiesPo>();
  sceneDeployEntitiesPo->LoadSceneEntity(curScenePo->id);
  const auto entities = sceneDeployEntitiesPo->sceneDeployEntityRecordPoList;
  if (!entities || curScenePo->isPresetMonster != 1) return;
  for (std::size_t index = 0; index < entities.size(); ++index) {
    const auto entity = entities.at(index);
    const auto row = Find<NewMonsterPo>(entity->monsterid);
    if (!row || (row->monsterType != RoleType::COLLECTION && row->monsterType != RoleType::AIRWALL_FAKE)) continue;
    const auto vo = New<CharacterVo>();
    vo->id = kFirstId + static_cast<int>(index);
    vo->type = row->monsterType;
    // Only x and z are taken from the record; the height is the same constant for all.
    vo->pos = {entity->x, kSkyHeight, entity->z};
    vo->monsterTemplateId = row->id;
    vo->SetName(row->name().Text());
    vo->modelAvatar = row->model;
    vo->direct = entity->rotate;
    vo->interval = entity->interval;
    CharacterMgr::getInstance().addInScene(vo);
  }
}

static void BeginSceneStory(const ScenePo& scene) {
  // A storyID of 0 stands for no story. The dungeon's conditions below are then not checked from
  // here either.
  if (scene.storyID == 0 || StoryMgr::isPlayingCG) return;
  StoryMgr::showStory(scene.storyID, 0);
  const auto story = StoryController::instance;
  const auto dungeon = Facade::Proxy<MainDungeonProxy>();
  if (SceneController::isInDungeon && story && dungeon) {
    story->checkConditions(StoryEvent{StoryType::EnterDungeon, dungeon->GetDungeonID()});
  }
}

// Each once after a login.
static void OfferFirstWelfare() {
  auto& missed = AwardFindProxy::Instance();
  const bool isFree = SceneController::sceneState == SceneState::OpenWorld;
  // The exchange has to stay last in the condition. If the hero first arrives in a dungeon, the
  // flag remains false, and the window still comes when he reaches the open world.
  if (missed.IsFind() && isFree && !std::exchange(missed.firstShow, true)) {
    Facade::SendNotification(NotificationConstant::SHOW_AWARDFIND_VIEW);
  }
  auto& welfare = NewWelfareProxy::Instance();
  // This flag is separate from the one above and depends on no scene, so the requests go out at
  // the first call wherever the hero is.
  if (!std::exchange(welfare.firstShow, true)) {
    welfare.SendMoneyTree();
    NewShopProxy::RequestCounts();
    for (const auto fund : {FundTrack::kLevelFund, FundTrack::kLoginReward}) FundTrack::RequestInfo(fund);
  }
}

void SceneController::onMainUIComplete(const Any&, const Ptr<MsgArgs>&) {
  const auto scene = curScenePo;
  if (!scene) return;  // the player has logged out meanwhile
  // Has to be set before OfferFirstWelfare(), which decides by it whether the hero is in the open
  // world.
  sceneState = SceneState::OfScene();
  BeginSceneStory(*scene);
  if (const auto delays = TweenEffectController::Instance()) {
    // The rest of the arrival runs 0.1 seconds later. The scene may change in between, which is
    // why delayDoAction() checks it again instead of getting it from here.
    delays->DelayToInvokeDo(WhenAlive(RefTo(this), [this] { delayDoAction(false); }), 0.1f);
  }
  // Both type and subtype have to match. Every other scene sends the closing message, so the view
  // doesn't outlast the scene it belongs to.
  const bool peaches = scene->type == SceneType::Dungeon && scene->subType == SceneSubType::PeachRobbery;
  Facade::SendNotification(peaches ? NotificationConstant::UI_PEACH_ROBBERY_OPEN
                                   : NotificationConstant::UI_PEACH_ROBBERY_CLOSE);
  Facade::SendNotification(NotificationConstant::ROLE_CAN_SHOW_REVIVE_VIEW);
  OfferFirstWelfare();
}

static void ApplySceneRules(const ScenePo& scene) {
  constexpr int kAutoOn = 1, kAutoOff = 2;
  // TakeFight() stands first so that it is called at every arrival. The other way round, it would
  // be skipped whenever `cameBack` is false.
  const bool fought = ReconnectProxy::Instance().TakeFight() && SceneController::cameBack;
  // The ban is tested before the default and wins over it. The fight before a lost connection
  // counts only in the last branch, where the scene itself demands nothing.
  if (SceneForbids(SceneFunction::AutoBattle) || scene.defaultAuto == kAutoOff) {
    Facade::SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, false);
  } else if (scene.defaultAuto == kAutoOn) {
    Facade::SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE1);
  } else {
    Facade::SendNotification(NotificationConstant::ROLE_CONTROL_RESUME_AUTO_ATTACK);
    // Sent after the resuming, so that auto battle is what remains switched on for a hero who was
    // fighting when the connection broke.
    if (fought) Facade::SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, true);
  }
  if (SceneForbids(SceneFunction::Map)) Facade::SendNotification(NotificationConstant::MAPVIEW_CLOSE);
}

void SceneController::delayDoAction(bool watered) {
  DebugUtil::log("SceneController.delayDoAction() 延时执行动作", DebugUtil::INFO);
  const auto scene = curScenePo;
  if (!scene || !loadingFinished) return;  // the player has logged out meanwhile, or is on the way again
  if (!hero) {
    DebugUtil::log("玩家异常为空，发送玩家传送地图消息刷出玩家", DebugUtil::INFO);
    return RequestCreatures();
  }
  DebugUtil::log("SceneController.delayDoAction() 发送关闭加载场景界面", DebugUtil::INFO);
  ApplySceneRules(*scene);
  // Remembered before the scene is announced, to tell below whether a receiver has given the hero
  // another path.
  const auto path = autoFindVo;
  if (!watered) Facade::SendNotification(NotificationConstant::ON_SCENE_LOADED, scene);
  // During a story only the rules and the announcement are dealt with; everything from the path
  // onwards is left out of this call.
  if (StoryMgr::isPlayingCG) return;
  // An errand may lead him on to another scene as soon as he is here, or before the load has quite ended.
  const bool isNew = autoFindVo != path || GeneralOperationBox::IsRunning;
  // Say the hero arrives in scene 10 and a receiver replaces his path by one to scene 20: he is
  // setting out, and resuming would interfere. An unchanged path to scene 20 is resumed if no
  // operation is running, and so is a new one within scene 10.
  const bool setsOut = autoFindVo && isNew && autoFindVo->sceneId != scene->id;
  if (!setsOut) ResumePath();
  Facade::SendNotification(NotificationConstant::SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW, scene->name(), "ChangeMapTips");
  if (MainView::IsInFront()) Facade::SendNotification(NotificationConstant::MAIN_UI_MOVE_UP, false);
  // The hero was checked at the top, but the notifications and the path since then may have cost
  // the scene its hero.
  if (hero) SettleHero();
  CheckMainQuest();
  if (scene->type == SceneType::CompanionBoss) {
    Facade::SendNotification(NotificationConstant::SHOW_TORVINBOSS_BATTLE_VIEW);
  }
  if (isKuafuBattle()) Facade::SendNotification(NotificationConstant::SHOW_KUAFUBATTLE_INFO_VIEW);
}

void SceneController::SettleHero() {
  if (const auto bar = hero->characterInfoBar) {
    bar->UpdateBarPos();
    bar->InitHeroBarPos();
  }
  // A hero with a path of his own isn't called to the captain.
  if (!autoFindVo) hero->checkFollowCaptain();
  if (_haloFlare) return;
  // Looked up under the controller's parent and then kept. Later arrivals return above while the
  // reference holds; Frame() keeps the flare beside the hero.
  _haloFlare = Node().Parent()->Find("HaloFlare");
  if (!_haloFlare) return;
  _haloFlare->SetActive(true);
  PlaceHaloFlare();
}

void SceneController::CheckMainQuest() {
  constexpr int kFirstQuest = 5500010;
  const auto quests = NewTaskProxy::Instance()->GetITriggerTasksByTaskType(TaskType::MainLine);
  if (quests.empty()) return;
  const auto& quest = quests.front();
  if (const auto row = quest->GetNewTaskPo(); row && !row->followNpcId.Empty()) {
    // Goes over the message bus although this class handles it: Listen() ties the message to
    // npcFollowPlayer(). The id travels as text, the only element of the list.
    MessagerMgr::getInstance().sendMessage(RefTo(this), MsgType::NPC_FOLLOW_PLAYER,
                                           std::vector<Any>{Str(row->followNpcId)});
  }
  // After a return on a new line the opening view isn't shown again, even if the first quest is
  // still open.
  if (quest->GetID() == kFirstQuest && !cameBack)
    Facade::SendNotification(NotificationConstant::SHOW_FRIST_VIEW, quest);
}

}  // namespace G
