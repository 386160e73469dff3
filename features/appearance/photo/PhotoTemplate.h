#pragma once

#include "util/Names.h"

// Saved arrangements of stickers. Each field is written behind a byte that tells whether it is there.
// `Read` raises on bytes that are cut short or hold a negative count.
namespace G::Data {

// One sticker.
struct PtPhotoDecorateTemplate {
  std::optional<int> ID;  // of its row in "Decorate"
  std::optional<std::string> PicName;
  std::optional<float> PosX, PosY, PosZ, MirrorX;
  std::optional<float> QuaternionX, QuaternionY, QuaternionZ, QuaternionW;
  std::optional<float> TargetW, TargetH;
  std::optional<std::string> Txt;
  std::optional<float> TxtScale;

  static std::string Write(const PtPhotoDecorateTemplate& sticker);
  static PtPhotoDecorateTemplate Read(std::string_view bytes);

  friend bool operator==(const PtPhotoDecorateTemplate&, const PtPhotoDecorateTemplate&) = default;
};

struct PtPhotoDecorateTemplateList {
  std::optional<std::string> TemplateName, TemplatePic;
  std::optional<bool> IsStatic;
  std::optional<int> FilterType;
  std::optional<std::vector<PtPhotoDecorateTemplate>> list;

  static std::string Write(const PtPhotoDecorateTemplateList& whole);
  static PtPhotoDecorateTemplateList Read(std::string_view bytes);

  friend bool operator==(const PtPhotoDecorateTemplateList&, const PtPhotoDecorateTemplateList&) = default;
};

}  // namespace G::Data
