/*
 * Stores the population and the tournament as Brotli-compressed JSON. Saving builds the document,
 * packs it and writes the bytes; loading runs the same steps backwards. A tournament can be loaded
 * only with its population at hand, because its entries are matched to users by name.
 */
using System.IO.Compression;
using System.Text.Json;
using System.Text.Json.Nodes;
using static Halvex.Game.UserGenerator;

namespace Halvex.Game;

// The compact documents, packed as bytes. Nothing in play uses them, and they lie beside the game's own files.
public static partial class SimulationFiles
{
    const string PackedUsers = "users.bin", PackedTournament = "tournament.bin";

    public static bool exists() => TournamentFile.Exists;

    public static void saveusersbinary(FakeUsersList users) =>
        StorageUtils.WriteAllBytesLocal(PackedUsers, Pack(SerializeUsers(users)));

    public static FakeUsersList loadusersbinary() => LoadUsers(Unpack(StorageUtils.ReadAllBytesLocal(PackedUsers)));

    /// <summary>
    /// The local copy is written in either case; `remote` adds a second one with the same bytes.
    /// </summary>
    public static void savebinary(Simulation tournament, bool remote)
    {
        byte[] bytes = Pack(SerializeSimulation(tournament));
        StorageUtils.WriteAllBytesLocal(PackedTournament, bytes);
        if (remote) StorageUtils.WriteAllBytesRemote(PackedTournament, bytes);
    }

    public static Simulation loadlocalbinary(FakeUsersList users, System.Random seed) =>
        LoadSimulation(Unpack(StorageUtils.ReadAllBytesLocal(PackedTournament)), users, seed);

    public static Simulation loadremotebinary(FakeUsersList users, System.Random seed) =>
        LoadSimulation(Unpack(StorageUtils.ReadAllBytesRemote(PackedTournament)), users, seed);

    static byte[] Pack(JsonNode document)
    {
        using var bytes = new MemoryStream();
        // The packer must be closed before the bytes are taken, as it writes its last block on
        // disposal. `ToArray` still works on the memory stream that this closes.
        using (var packer = new BrotliStream(bytes, CompressionLevel.Fastest)) JsonSerializer.Serialize(packer, document);
        return bytes.ToArray();
    }

    static JsonNode Unpack(byte[] bytes)
    {
        using var packed = new BrotliStream(new MemoryStream(bytes), CompressionMode.Decompress);
        // `Parse` gives null for the JSON literal null, which is treated here like malformed text.
        return JsonNode.Parse(packed) ?? throw new JsonException("There is no document.");
    }
}
