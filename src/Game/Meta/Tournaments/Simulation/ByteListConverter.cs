using System.Text.Json;
using System.Text.Json.Serialization;

namespace Halvex.Game;

/// Keeps byte arrays as lists of numbers, where the serialiser would write base64.
class ByteListConverter : JsonConverter<byte[]>
{
    public override byte[] Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        [.. JsonSerializer.Deserialize<List<byte>>(ref reader, options)!];

    public override void Write(Utf8JsonWriter writer, byte[] value, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        foreach (byte number in value) writer.WriteNumberValue(number);
        writer.WriteEndArray();
    }
}
