/*
 * Carries scenario descriptions and changes as plain data. A SerializableScenario is filled under
 * its JSON names or from a protocol message by Of, and ScenarioComponent.UpdateWith then takes
 * over its attributes and requirements, but not its Children. ScenarioDiff lists changes by ID and
 * gives full descriptions only in Visible.
 */
using vrk.core.attributes;
using vrk.core.ids;
using vrk.core.protobuf;

namespace vrk.core.progression;

/// <summary>A scenario as the server describes it.</summary>
public sealed class SerializableScenario
{
    /// <summary>
    /// Null until set; ScenarioComponent.UpdateWith throws unless it equals the component's own ID.
    /// </summary>
    [JsonName("ScenarioID")]
    public ScenarioID? ScenarioID { get; set; }

    [JsonName("Attributes")]
    public ReadOnlyAttributes Attributes { get; set; } = new();

    [JsonName("Children")]
    public ScenarioID[] Children { get; set; } = [];

    [JsonName("EntryRequirements")]
    public string EntryRequirements { get; set; } = "";

    [JsonName("CompletionRequirements")]
    public string CompletionRequirements { get; set; } = "";

    /// <summary>
    /// A message without an ID yields a ScenarioID made of Guid.Empty, not null, so a null check
    /// does not reveal the gap. Children keep the message's order and are copied into a new array.
    /// </summary>
    public static SerializableScenario Of(vrk.protocol.progression.Scenario scenario) => new()
    {
        ScenarioID = new ScenarioID(scenario.scenarioID?.ToGuid() ?? Guid.Empty),
        Attributes = scenario.attributes.ToAttributes(),
        Children = [.. scenario.children.Select(static child => new ScenarioID(child.ToGuid()))],
        EntryRequirements = scenario.entryRequirements,
        CompletionRequirements = scenario.completionRequirements,
    };
}

/// <summary>What has changed about scenarios.</summary>
public sealed class ScenarioDiff : NetworkMessageEvent
{
    [JsonName("Completed")]
    public ScenarioID[] Completed { get; set; } = [];

    [JsonName("Available")]
    public ScenarioID[] Available { get; set; } = [];

    [JsonName("Unavailable")]
    public ScenarioID[] Unavailable { get; set; } = [];

    /// <summary>Gone altogether.</summary>
    [JsonName("Invisible")]
    public ScenarioID[] Invisible { get; set; } = [];

    /// <summary>New ones, and those that are described anew.</summary>
    [JsonName("Visible")]
    public SerializableScenario[] Visible { get; set; } = [];
}

public sealed class ScenarioServerError : NetworkMessageEvent
{
    [JsonName("ScenarioID")]
    public ScenarioID? ScenarioID { get; set; }
}

public sealed class ScenarioNotAvailable : NetworkMessageEvent
{
    [JsonName("ScenarioID")]
    public ScenarioID? ScenarioID { get; set; }
}
