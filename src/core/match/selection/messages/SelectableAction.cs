/*
 * Describes one action of an entity; ActionsNode files the action's steps under ActionID, which
 * must not be null there, and takes its own kind from SelectionType.
 */
namespace vrk.core.match.selection.messages;

/// <summary>Something that can be done with an entity.</summary>
public sealed class SelectableAction
{
    [JsonName("gameID")]
    public GameID? GameID { get; set; }

    [JsonName("actionID")]
    public AbilityID? ActionID { get; set; }

    [JsonName("description")]
    public string? Description { get; set; }

    [JsonName("selectionType")]
    public string? SelectionType { get; set; }

    [JsonName("actionHint")]
    public TargetPreference TargetPreference { get; set; }
}
