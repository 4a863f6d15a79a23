/*
 * Holds an offer of buttons that is a message of its own, with the counter that its answer names;
 * CustomChoiceTargetInformation is instead one step within a larger choice.
 */
namespace vrk.core.match.selection.messages;

/// <summary>The player presses one of some buttons.</summary>
public class CustomChoiceRequired : SelectionMessage
{
    [JsonName("sortType")]
    public string? SortType { get; set; }

    [JsonName("buttons")]
    public LocalizableTextVariables[] Buttons { get; set; } = [];

    [JsonName("sourceEntity")]
    public EntityID? SourceEntity { get; set; }

    [JsonName("kind")]
    public string? Kind { get; set; }
}
