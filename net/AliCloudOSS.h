#pragma once

#include "util/Singleton.h"

namespace G {

// The front of the cloud store for the players' photos, voices and texts. No store stands behind it: nothing goes up,
// and every object is missing. May be asked from any thread.
class AliCloudOSS : public Singleton<AliCloudOSS> {
 public:
  // As the server of the friends circle hands them out, for a limited time.
  static inline std::string endpoint, bucketName;
  static inline std::string accessKeyIdUpload, accessKeySecretUpload, securityTokenUpload;
  static inline std::string accessKeyIdDownload, accessKeySecretDownload, securityTokenDownload;

  // Each after its credentials are set.
  void initClientUpload() {}
  void initClientDownload() {}

  void PutObject(const std::string& /*name*/, const std::string& /*byteArr*/) {}
  std::string GetObject(const std::string& /*key*/) const { return {}; }  // empty for a missing object
  void AsyncGetObject(const std::string& /*key*/, const std::function<void(const std::string&)>& /*callback*/) const {}
};

}  // namespace G
