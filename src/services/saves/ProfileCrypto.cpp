/*
 * Turns text into the encrypted container and back with OpenSSL. Both directions share the layout
 * given by kTextBegin: the header, the random vector, then the encrypted blocks. Encrypt ends the
 * program if it fails, while Decrypt answers with none, since a bad file is something its caller
 * can deal with.
 */
#include "services/saves/ProfileCrypto.h"

#include "engine/base/ParseNumber.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <cstdlib>
#include <memory>

namespace {
constexpr std::string_view kMagicHeader("QSV\x01", 4);
constexpr size_t kVectorSize = 16, kBlockSize = 16;
// 4 + 16, so the encrypted text begins at byte 20.
constexpr size_t kTextBegin = kMagicHeader.size() + kVectorSize;

using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

const unsigned char* Bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }
}    // namespace

std::optional<ProfileCrypto::Key> ProfileCrypto::ParseKey(std::string_view hexadecimal) {
    Key key;
    if (hexadecimal.size() != 2 * key.size()) return std::nullopt;
    for (size_t i = 0; i < key.size(); ++i) {
        // Two digits make one byte: "1f" gives 31. A pair that isn't a number refuses the whole
        // key.
        const auto byte = ParseNumber<unsigned char>(hexadecimal.substr(2 * i, 2), 16);
        if (!byte) return std::nullopt;
        key[i] = *byte;
    }
    return key;
}

bool ProfileCrypto::IsEncrypted(std::string_view data) { return data.starts_with(kMagicHeader); }

std::string ProfileCrypto::Encrypt(std::string_view plaintext, const Key& key) {
    std::string data(kMagicHeader);
    // Padding adds 1 to 16 bytes, so one more block is always enough. A text of 20 bytes gets room
    // for 56 and uses 52; one of 16 bytes needs a whole block of padding and uses all 52.
    data.resize(kTextBegin + plaintext.size() + kBlockSize);
    // Both pointers lead into data, which must not be resized until OpenSSL has finished.
    unsigned char* vector = Bytes(data) + kMagicHeader.size();
    unsigned char* text = Bytes(data) + kTextBegin;
    const Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    int length = 0, rest = 0;
    // Fails only without memory or randomness; going on would write a profile that nobody can read.
    if (!context || RAND_bytes(vector, kVectorSize) != 1 ||
        EVP_EncryptInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, key.data(), vector) != 1 ||
        EVP_EncryptUpdate(context.get(), text, &length, Bytes(plaintext),
                          static_cast<int>(plaintext.size())) != 1 ||
        EVP_EncryptFinal_ex(context.get(), text + length, &rest) != 1)
        std::abort();
    data.resize(kTextBegin + static_cast<size_t>(length + rest));
    return data;
}

std::optional<std::string> ProfileCrypto::Decrypt(std::string_view data, const Key& key) {
    // Even an empty text makes one block, so anything below 36 bytes is cut off, and what follows
    // byte 20 must be whole blocks.
    if (!IsEncrypted(data) || data.size() < kTextBegin + kBlockSize ||
        (data.size() - kTextBegin) % kBlockSize != 0)
        return std::nullopt;
    const std::string_view encrypted = data.substr(kTextBegin);
    // OpenSSL may ask for a block more than the input while it decrypts; the surplus is cut off
    // below.
    std::string text(encrypted.size() + kBlockSize, '\0');
    const Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    int length = 0, rest = 0;
    if (!context ||
        EVP_DecryptInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, key.data(),
                           Bytes(data) + kMagicHeader.size()) != 1 ||
        EVP_DecryptUpdate(context.get(), Bytes(text), &length, Bytes(encrypted),
                          static_cast<int>(encrypted.size())) != 1 ||
        EVP_DecryptFinal_ex(context.get(), Bytes(text) + length, &rest) != 1)
        return std::nullopt;
    // The last step has checked the padding and left it out: 32 encrypted bytes of a text of 20
    // give 20 again.
    text.resize(static_cast<size_t>(length + rest));
    return text;
}
