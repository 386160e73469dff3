#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct CircleContentVO;
struct SignInfoVO;

// The latest that a role has told its friends' circle, and the way there.
class CirclePreview : public Component {
 public:
  void Show(std::int64_t roleId, const std::string& name);

 protected:
  void Fields(Binder& b) override;

 private:
  void Refresh() const;

  Ref<Text> words, time;
  std::int64_t roleId_ = 0;
  Ptr<CircleContentVO> post_;
  Ptr<SignInfoVO> signature_;
};

}  // namespace G
