#include "world/scene/SceneController.h"

namespace G {

Ref<Hero> SceneController::CurrentHero() { return {}; }
Ref<Character> SceneController::getCharacter(int id) const { return {}; }
Ref<NPC> SceneController::GetChracter(int templateId) const { return {}; }
Ref<Character> SceneController::getCharacterByRoleId(std::int64_t roleId) const { return {}; }
Ref<Character> SceneController::getCharacterByName(std::string_view name) const { return {}; }
Ref<NPC> SceneController::getNpcByTemplateID(int templateID) const { return {}; }
void SceneController::addCharacter(const Ref<Character>& character) {}
void SceneController::delCharacter(int id) {}
void SceneController::setNpcVisiable(int templateID, bool vis) {}
bool SceneController::RenameHero(const std::string& name) { return {}; }
std::string_view SceneController::GetCurCameraView() { return {}; }
void SceneController::setHaloFlareState(bool visible) {}
void SceneController::checkDisplayQuality() {}
void SceneController::HideOrShowSceneTransmit(bool isValue) {}
void SceneController::TeleportScene(const TeleportSceneVo& sceneVo) {}
void SceneController::ChangeSceneByType(int curState, int sceneId) {}
void SceneController::loadSceneFinished() {}
bool SceneController::RunParkedTeleport() { return {}; }
void SceneController::RequestCreatures() {}
void SceneController::clearSceneAllRes() {}
void SceneController::ForgetTeleports() {}
void SceneController::ForgetScene() { curScenePo = {}; }
void SceneController::onHeroEnter(const Ptr<CharacterVo>& characterVo, Vector3 position, Vector3 rotation) {}
void SceneController::addSceneItemList() {}
void SceneController::delayDoAction(bool watered) {}
int SceneController::autoSelectRange() { return {}; }
void SceneController::AutoSelectTarget() {}
bool SceneController::ManualSelectTarget() { return {}; }
void SceneController::GetSearchTargetsList(const CharacterWrap& caster, SearchResults& results, int internalType,
                                           float searchRange, int searchFilter) const {}
bool SceneController::SearchRangeFilter(const CharacterWrap& self, const CharacterWrap& target, float searchRangeSqr) {
  return {};
}
void SceneController::TargetTypeFilter(CharacterWrap& target, SearchResults& targetsList, int checkType,
                                       int extraFilter) {}
void SceneController::setSelectTarget(Ref<Character> character, bool isFriend, bool autoSelect, bool autoBattle) {}
void SceneController::ClearSelectEffect(bool isFirned) {}
void SceneController::rayControl() {}
bool SceneController::canCollet(const Ref<Character>& character) { return {}; }
void SceneController::AddAvailableNpc(std::vector<Ptr<CharacterVo>>& list, const Ptr<CharacterVo>& npc) {}
void SceneController::PlayClickGroundEffect(Vector3 vec) {}
void SceneController::autoFindRoad(int findType, int sceneId, int monsterId, Vector3 targetPos, int targetUid,
                                   int taskId, Any objParam, Str showText, bool isAutoAttack, int workAnimationId,
                                   int mapUid) {}
void SceneController::ClosePathBanner() {}
void SceneController::resetHeroMove() {}
void SceneController::heroRunStop() {}
void SceneController::cancelHeroAllAction() {}
void SceneController::findFoadFinished() {}
void SceneController::doEnterScene(int sceneId, int taskId, int mapUid) {}
void SceneController::CheckHerTransmitPos() {}
Row<TransmitPo> SceneController::toTransmitPoBySceneId(int targetSceneId) { return {}; }
bool SceneController::isKuafuBattle() { return {}; }
bool SceneController::isArenaScene() { return {}; }
void SceneController::dropTreasure(const Ref<Character>& character, const std::string& treasureInfo) {}
void SceneController::Created() {}
void SceneController::Enabled() {}
void SceneController::Started() {}
void SceneController::FixedFrame() {}
void SceneController::Frame() {}
void SceneController::Disabled() {}

}  // namespace G
