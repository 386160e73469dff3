#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/widgets/Text.h"
#include "util/Names.h"

namespace engine {
class Image;
}

namespace G {

// A text with links, "<href=4.42.0.0.0>Li</href>", and pictures between its characters, "<quad name=… x=… y=…
// width=…/>".
class TextPic : public Text {
 public:
  Event<const std::string&> onHrefClick;  // the link's name
  Event<> onTextClickEvent;               // a click beside all links

  // The text as it is shown: without the tags of the links.
  const std::string& GetOutputText() const { return m_OutputText; }

  void SetVerticesDirty() override;
  void OnPopulateMesh(UiMesh& toFill) override;

 protected:
  const std::string& ShownText() const override { return m_OutputText; }
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  // Characters by number, counted in 16-bit units: each has four corners in the mesh.
  struct HrefInfo {
    int from, to;
    std::string name;
    std::vector<Rect> boxes;  // one for each line
  };
  struct Picture {
    int character;  // its placeholder
    Ref<Image> image;
  };

  void ReadLinks();
  void ReadPictures();
  Ref<Image> PictureAt(std::size_t i);  // out of the pool, or a new one
  static void ShowPicture(const Ref<Image>& image, const std::vector<std::string>& name);
  static void Frame(HrefInfo& link, const UiMesh& mesh);

  std::string source_, m_OutputText;
  std::vector<HrefInfo> m_HrefInfos;
  std::vector<Picture> pictures_;
  std::vector<Ref<Image>> m_ImagesPool;
};

}  // namespace G
