#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "ui/images/SceneNodeRenderTexture.h"
#include "util/Singleton.h"

namespace G {

// Shows models in the pictures of windows. Each model has a rig, kept by key until its group is released.
// It lives as long as the process, so it also hosts the routines of all modules, which thus run on while their windows
// are closed, and drives the data models that want a call in every frame. The main scene carries it.
class RenderTextureKit : public Component, public Placed<RenderTextureKit> {
 public:
  using Rig = Ptr<SceneNodeRenderTexture>;
  using Action = std::function<void()>;
  static constexpr char kLayer[] = "UI_Charactor";
  static constexpr float DefaultRoleModelRotationY = 15;

  static Ref<RenderTextureKit> GetInstance() { return Instance(); }

  RoutineHandle DoDelayAction(Action action, float delaySecs);
  // At once for what was fetched before. Empty when it can't be had.
  void LoadAliyunRes(std::function<void(const std::string& bytes)> LoadedFunction, const std::string& url);

  // The picture is hidden until its model is there, and shows what it was asked for last. A model is dropped when
  // its picture has gone or its group was released meanwhile.
  void SetNpcRenderTexture(int npcModel, Vector2 size, const CameraSettingParams& cameraSettings,
                           const ModelObjectSettingParams& modelSettings, const Ref<TextureImage>& image);
  // `horseModelID` is a resource id, or empty for a role on foot. `dressID` only tells keys apart.
  void SetRoleRenderTexture(int roleModel, int dressID, std::string_view horseModelID, int clan, int gender,
                            Vector2 size, const CameraSettingParams& cameraSettings,
                            const ModelObjectSettingParams& modelSettings, const Ref<TextureImage>& img, int clearFlag);
  // A mount or a pet alone. `roleModel` and `dressID` only tell keys apart.
  void SetHorseModelTexture(int roleModel, int dressID, std::string_view horseModelID, Vector2 size,
                            const CameraSettingParams& cameraSettings, const ModelObjectSettingParams& modelSettings,
                            const Ref<TextureImage>& img, int clearFlag);
  void SetRoleRTWithDressAndWeapon(int roleModel, int dressID, int weaponId, int clan, int gender, Vector2 size,
                                   const CameraSettingParams& cameraSettings,
                                   const ModelObjectSettingParams& modelSettings, const Ref<TextureImage>& img);
  void SetWeaponRenderTexture(int resource, const Ref<TextureImage>& img);
  // A companion. `callback` follows the attack that a new one begins with.
  void SetQTRoleRenderTexture(Vector2 size, int roleModel, const CameraSettingParams& cameraSettings,
                              const ModelObjectSettingParams& modelSettings, const Ref<TextureImage>& image,
                              Action callback = {});
  // The hero as it looked at the first call for that size. None without a hero.
  Ref<RenderTexture> GetSelfRoleRenderTexture(Vector3 size, const CameraSettingParams& cameraSettings,
                                              const ModelObjectSettingParams& modelSettings);
  // A companion among the parts of a window, without a rig.
  static void CreateModelOnUI(const Ref<SceneNode>& parent, int roleModel, Vector3 pos, Action callback = {});

  // None while there is no such rig.
  Rig GetRoleRenderObject(int roleModel, std::string_view horseID, Vector2 size, int dressID) const;
  Rig GetRoleRenderObjectByKey(std::string_view key) const;
  static void UpdateSettings(const Rig& rig, const CameraSettingParams& cameraSettings = {},
                             const ModelObjectSettingParams& modelSettings = {});
  void ClearAll(int clearFlag = 0);
  void ClearAllTeamModel();  // the dressed roles

  static void SetLayer(const Ref<SceneNode>& node);  // the subtree, to the layer of previews
  static void FaceSceneCamera(SceneNode& stage);     // so that the scene's light falls on its front

 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void Frame() override;

 private:
  static constexpr char kDressedRole[] = "ROLE_T";
  static constexpr int kWeaponsAndCompanions = 2;  // their group

  // What a picture has asked for.
  struct Order {
    std::string key;
    Ref<TextureImage> image;
    Vector2 size;
    CameraSettingParams camera;
    ModelObjectSettingParams model;
    int clearFlag = 0;
  };

  static std::string RoleKey(int roleModel, std::string_view horseID, Vector2 size, int dressID);
  // None when the picture could be served at once.
  Ptr<Order> Take(Order order);
  // Makes the rig of an order around the model that has come; false when the model wasn't needed any more.
  bool Fulfil(const Ptr<Order>& order, const Ref<SceneNode>& model);
  Rig AddRig(const Order& order, const Ref<SceneNode>& model);
  bool IsAwaited(std::string_view key) const;
  void Serve(const std::string& key);  // shows its rig in all pictures that wait for it
  void Release(const std::function<bool(const std::string& key, int clearFlag)>& which);

  void SeatOnMount(const Ptr<Order>& order, const Ref<SceneNode>& role, int mountId);
  void DressRole(const Order& order, const Ref<SceneNode>& role, int clan, int dressID, int weaponId);
  void RepeatTeamMemberLeaveState();
  Routine AwaitAliyunRes(std::function<void(const std::string& bytes)> loaded, std::string url);

  std::map<std::string, Rig, std::less<>> m_DictRenderObj;
  std::vector<Ptr<Order>> waiting_;
  int s_IntCount = 0;  // of all rigs ever made
  std::map<std::string, std::string> m_DictAliyunRes;
};

}  // namespace G
