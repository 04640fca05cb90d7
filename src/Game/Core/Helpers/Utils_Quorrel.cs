/*
 * Writes and reads numbers in the invariant culture, gates log output by a flag, and encrypts text
 * with AES in CBC mode. The string overloads turn text into UTF-8 bytes and the result into
 * Base64, and take their password from `Password`; the byte overloads take it from the caller.
 * Both directions get key and IV from `Cipher`, so a text can be read back only under the same two
 * settings.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Halvex.Game;

/// Numbers as text whatever the device's culture, and texts encrypted under the settings "pass_phrase" and "salt" (hex).
public static class Utils_Quorrel
{
    const int KeyBytes = 32;
    const int BlockBytes = 16;
    const int Iterations = 1000;

    public static void LogWithFlag(bool bOnDebug, string msg)
    {
        if (bOnDebug) Log.Info(msg);
    }

    public static void LogErrorWithFlag(string msg, bool bOnDebug)
    {
        if (bOnDebug) Log.Error(msg);
    }

    /// A comma groups thousands: "1,5" is 15.
    public static bool Float_TryParseUniversal(string txt, out float value) =>
        float.TryParse(txt, NumberStyles.Number, CultureInfo.InvariantCulture, out value);

    public static bool FloatToString_TryParseUniversal(float value, out string txt)
    {
        // One decimal is always written, with a point: 3 becomes "3.0".
        txt = value.ToString("0.0", CultureInfo.InvariantCulture);
        return txt != "";
    }

    public static string? Encrypt(string? plainText) =>
        plainText == null ? null : Convert.ToBase64String(Encrypt(Encoding.UTF8.GetBytes(plainText), Password()));

    /// <summary>
    /// Text that is not Base64 throws here, and a wrong key normally shows up as a padding error
    /// from the byte overload.
    /// </summary>
    public static string? Decrypt(string? encryptedText) =>
        encryptedText == null ? null : Encoding.UTF8.GetString(Decrypt(Convert.FromBase64String(encryptedText), Password()));

    public static byte[] Encrypt(byte[] bytesToBeEncrypted, byte[] passwordBytes)
    {
        using var cipher = Cipher(passwordBytes);
        return cipher.EncryptCbc(bytesToBeEncrypted, cipher.IV);
    }

    public static byte[] Decrypt(byte[] bytesToBeDecrypted, byte[] passwordBytes)
    {
        using var cipher = Cipher(passwordBytes);
        return cipher.DecryptCbc(bytesToBeDecrypted, cipher.IV);
    }

    static Aes Cipher(byte[] password)
    {
        byte[] salt = Convert.FromHexString(Required("salt"));
        // One derivation yields 48 bytes: the first 32 are the key, the last 16 the IV. Changing
        // the iterations, the hash or either length makes texts encrypted earlier unreadable.
        byte[] derived = Rfc2898DeriveBytes.Pbkdf2(password, salt, Iterations, HashAlgorithmName.SHA1, KeyBytes + BlockBytes);
        var cipher = Aes.Create();
        cipher.Key = derived[..KeyBytes];
        cipher.IV = derived[KeyBytes..];
        return cipher;
    }

    static byte[] Password() => SHA512.HashData(Encoding.UTF8.GetBytes(Required("pass_phrase")));

    /// <summary>
    /// The pattern matches only a string with at least one character, so a missing and an empty
    /// setting both throw.
    /// </summary>
    static string Required(string setting) =>
        Settings.Get(setting) is [_, ..] value ? value : throw new InvalidOperationException($"No setting \"{setting}\".");
}
