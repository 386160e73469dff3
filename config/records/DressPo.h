/*
 * Loads a dress and derives its texture path: Load fills the members in one ordered ReadRow call,
 * the text accessors resolve nameId and descriptionId, and resName and resPath both build on
 * textureid.
 */
#pragma once

#include "config/Record.h"
#include "util/Format.h"

namespace G {

// One row per dress.
struct DressPo {
  static constexpr char ASSET_NAME[] = "Dress";

  int id = 0, nameId = 0, descriptionId = 0, type = 0, groupid = 0, resourceId = 0;
  Cell textureid, faceid, eyesocketid, eyeballid, mouthid;
  int useFace = 0;
  Cell imageBig;
  int quality = 0;
  Cell imageSmall, unlockCondition1, unlockCondition2, unlockCondition3;
  int treasurePoint = 0, career = 0, showInterval = 0, isOpen = 0, horsemanshipLimit = 0, mountMasterLimit = 0;
  Cell attribute;
  int moveSpeed = 0, combat = 0;
  Cell cameraPosition;
  int isDress = 0;
  Cell isDressNum;
  int originId = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, descriptionId, type, groupid, resourceId, textureid, faceid, eyesocketid, eyeballid,
            mouthid, useFace, imageBig, quality, imageSmall, unlockCondition1, unlockCondition2, unlockCondition3,
            treasurePoint, career, showInterval, isOpen, horsemanshipLimit, mountMasterLimit, attribute, moveSpeed,
            combat, cameraPosition, isDress, isDressNum, originId);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(description, descriptionId)

  Cell resName() const { return textureid; }
  // "texture/body/body_12" for "body_12_3"
  std::string resPath() const {
    const std::string_view name = textureid.Text();
    if (name.empty()) return "texture/";
    // The first underscore ends the folder and the last one ends the file name, so "body_12" gives
    // "texture/body/body". Without an underscore both searches return npos and the whole name is
    // kept: "hat" gives "texture/hat/hat".
    return Format("texture/{0}/{1}", name.substr(0, name.find('_')), name.substr(0, name.rfind('_')));
  }
};

}  // namespace G
