/*
 * Gathers the name prefixes and folders from which callers compose bundle names and asset paths.
 * The values are plain character arrays, so joining two of them needs a std::string or a string
 * view among the operands. They have to match the names that the bundles and folders really bear,
 * letter by letter.
 */
#pragma once

namespace G {

// Where assets lie. A bundle's name is the prefix of its kind and the asset's name in lower case; the folders are those
// that the assets are made in.
struct AssetPath {
  static constexpr char BUNDLE_NAME_PREFIX[] = "bundle_";
  // Spelled "mode" in the value. An asset "Horse01" becomes "mode_bundle_horse01", and the bundle
  // manager adds ".bundle" to get the file.
  static constexpr char BUNDLE_NAME_MODEL_PREFIX[] = "mode_bundle_";
  static constexpr char BUNDLE_NAME_EFFECT_PREFIX[] = "effect_bundle_";
  static constexpr char BUNDLE_NAME_SOUND_PREFIX[] = "audio_bundle_";
  static constexpr char BUNDLE_NAME_PLAYER_ANIMATOR_PREFIX[] = "player_animator_bundle_";
  static constexpr char BUNDLE_NAME_CREATEROLE_ANIMATOR_PREFIX[] = "createrole_animator_bundle_";
  static constexpr char BUNDLE_NAME_DRESS_PREFIX[] = "dress_texture_bundle_";
  static constexpr char BUNDLE_NAME_ATLAS_PREFIX[] = "atlas_bundle_";
  // Called a suffix, yet its value has the form of the prefixes and ends in an underscore like
  // them.
  static constexpr char SPRITE_BUNDLE_NAME_SUFFIX[] = "sprite_bundle_";
  static constexpr char BUNDLE_NAME_CONFIG_PREFIX[] = "config_bundle_";
  static constexpr char BUNDLE_NAME_MAT_PREFIX[] = "boss_mat_bundle_";

  // The asset folders have no slash at their end, so whoever appends a name has to put one in.
  static constexpr char ASSET_PATH_MODEL[] = "Assets/YUL/Res/Models";
  static constexpr char ASSET_PATH_EFFECT[] = "Assets/YUL/Res/Effects";
  static constexpr char ASSET_PATH_SOUND[] = "Assets/YUL/Res/Sounds";
  static constexpr char ASSET_PATH_ANIMATOR_ROLE[] = "Assets/YUL/Res/Animator/Role";
  static constexpr char ASSET_PATH_DRESS[] = "Assets/YUL/Res/Dress";
  static constexpr char ASSET_PATH_ATLAS[] = "Assets/YUL/SpriteLoad";
  static constexpr char PATH_SPRITE[] = "Assets/YUL/Sprite";
  static constexpr char ASSET_PATH_CONFIG[] = "Assets/YUL/Res/Configs";
  // This folder and the next lie under another root than those above.
  static constexpr char ASSET_PATH_SCENEDEPLOY[] = "Assets/Korvath/Config/SceneDeploy";
  static constexpr char ASSET_PATH_MAT[] = "Assets/Korvath/CustomMat";

  // From here to MODEL_SOUL the folders lie inside ASSET_PATH_MODEL but are written out in full,
  // so moving that folder means changing each of them.
  static constexpr char ASSET_PATH_ROLE[] = "Assets/YUL/Res/Models/Role";
  static constexpr char ASSET_PATH_WEAPON[] = "Assets/YUL/Res/Models/Weapon";
  static constexpr char ASSET_PATH_NPC[] = "Assets/YUL/Res/Models/Npc";
  static constexpr char ASSET_PATH_HORSE[] = "Assets/YUL/Res/Models/Horse";
  static constexpr char ASSET_PATH_MONSTER[] = "Assets/YUL/Res/Models/Monster";
  static constexpr char ASSET_PATH_ITEM[] = "Assets/YUL/Res/Models/Item";
  static constexpr char ASSET_PATH_COLLECTION[] = "Assets/YUL/Res/Models/Collection";
  static constexpr char ASSET_PATH_FLAG[] = "Assets/YUL/Res/Models/Qizhi";
  static constexpr char MODEL_NEW_PET[] = "Assets/YUL/Res/Models/NewPet";
  static constexpr char MODEL_SOUL[] = "Assets/YUL/Res/Models/Soul";
  static constexpr char MODEL_TORVIN[] = "Assets/Korvath/Model/Torvin";
  static constexpr char MODEL_HORSECAR[] = "Assets/Korvath/Model/mache";

  // Of the built-in resources.
  static constexpr char MODEL_WIDGET[] = "Template/Widget/";
  // The folders of built-in resources end in a slash, so a name can follow directly.
  static constexpr char MODEL_UI[] = "UI/";
  static constexpr char SPRITE_ITEM[] = "Template/Sprite/ItemAssets/";
  static constexpr char SPRITE_SKILL_ICON[] = "Template/Sprite/SkillIcon/";
  // The space belongs to the folder's name, which differs in this from the two above.
  static constexpr char SPRITE_NPC_ICON[] = "Template/Sprite/NpcIcon Assets/";
};

}  // namespace G
