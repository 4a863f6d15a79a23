/*
 * Holds a step that asks for a number, with its bounds; Forced stays true unless it is set
 * otherwise.
 */
namespace vrk.core.match.selection.messages;

/// <summary>The player chooses a number.</summary>
public sealed class XTargetInformation : TargetInformation
{
    [JsonName("forced")]
    public bool Forced { get; set; } = true;

    [JsonName("min")]
    public int Min { get; set; }

    [JsonName("max")]
    public int Max { get; set; }
}
