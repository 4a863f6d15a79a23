using System.Text.Json;

namespace vrk.core.json.forms;

internal interface IRecordForm
{
    /// <summary>Reads an object as a record of exactly this class. The tokens stand on its first property or its end.</summary>
    object ReadMembers(ref Utf8JsonReader tokens);
}
