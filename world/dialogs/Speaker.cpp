/*
 * Works out who speaks a line of a dialog: the name, the portrait and how its model is placed. A
 * marker in place of the name stands for the player, whose own name is then used.
 */
#include "world/dialogs/Speaker.h"

#include "config/StaticGroup.h"
#include "config/records/NewLinesPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/images/RenderTextureKit.h"
#include "util/Format.h"
#include "util/Text.h"

namespace G {

bool Speaker::IsPlayer(const NewLinesPo& line) { return line.npcName().Text() == kPlayer; }

bool Speaker::ShowsPlayer(const NewLinesPo& line) { return IsPlayer(line) && line.npcIcon.Text() == kPlayer; }

std::string Speaker::Name(const NewLinesPo& line) { return IsPlayer(line) ? MyRole().name() : line.npcName().Text(); }

ModelObjectSettingParams Speaker::Placement(const NewLinesPo& line) {
  return ModelObjectSettingParams::Parse(line.position.Text(), line.rotation.Text(), line.scale.Text(), ',');
}

void Speaker::ShowNpc(const NewLinesPo& line, Vector2 size, const Ref<TextureImage>& portrait) {
  // The icon of an NPC's line holds the NPC's number as text. Anything else raises, and so does
  // the player's marker, so ask ShowsPlayer or IsPlayer first.
  const auto npc = text::TryInt(line.npcIcon);
  if (!npc) throw Fault(Fault::Kind::Format, Format("NewLine npcIcon {0} Type Error ID{1}", line.npcIcon, line.id));
  RenderTextureKit::GetInstance()->SetNpcRenderTexture(Find<NewMonsterPo>(*npc)->model, size, kCamera, Placement(line),
                                                       portrait);
}

}  // namespace G
