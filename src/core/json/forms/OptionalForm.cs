/*
 * Leaves the work to the form of T. The base class settles nulls in Read and Write, before the
 * methods here are called.
 */
using System.Text.Json;

namespace vrk.core.json.forms;

internal sealed class OptionalForm<T> : JsonForm<T?>
    where T : struct
{
    private readonly JsonForm<T> plain = JsonForms.Of<T>();

    protected override T? ReadValue(ref Utf8JsonReader tokens) => plain.Read(ref tokens);

    protected override void WriteValue(Utf8JsonWriter tokens, T? value) => plain.Write(tokens, value!.Value);
}
