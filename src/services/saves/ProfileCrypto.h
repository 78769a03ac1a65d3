#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// The container of a saved game: "QSV" and the byte 1, sixteen bytes that differ with every write, then the
// text, encrypted by AES with 256 bits in CBC mode.
namespace ProfileCrypto {
using Key = std::array<uint8_t, 32>;

std::optional<Key> ParseKey(std::string_view hexadecimal);    // 64 digits

bool IsEncrypted(std::string_view data);
std::string Encrypt(std::string_view plaintext, const Key& key);
// None if it is damaged or not ours.
std::optional<std::string> Decrypt(std::string_view data, const Key& key);
}    // namespace ProfileCrypto
