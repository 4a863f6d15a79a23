using vrk.core.attributes;
using vrk.core.ids;

namespace vantrel.tips;

/// <summary>Names a tip.</summary>
public sealed class TipID(Guid id) : TypedID(id);

/// <summary>A tip as the server sends it. What it consists of are JSON texts of their own.</summary>
public sealed class Tip
{
    [JsonName("id")]
    public TipID? ID { get; set; }

    [JsonName("name")]
    public string Name { get; set; } = "";

    /// <summary>A <see cref="TipEvent"/>.</summary>
    [JsonName("eventJSON")]
    public string EventJson { get; set; } = "";

    /// <summary>Where on the screen it belongs.</summary>
    [JsonName("flavors")]
    public string[] Flavors { get; set; } = [];

    /// <summary>A <see cref="TipContent"/>.</summary>
    [JsonName("dataJSON")]
    public string DataJson { get; set; } = "";
}

/// <summary>For what a tip waits.</summary>
public sealed class TipEvent
{
    [JsonName("name")]
    public string Name { get; set; } = "";

    /// <summary>A <see cref="TipEventData"/>, if the tip isn't for everything of that kind.</summary>
    [JsonName("data")]
    public string? Data { get; set; }
}

public sealed class TipEventData
{
    /// <summary>One of them is enough.</summary>
    [JsonName("predicates")]
    public AttributePredicate[]? Predicates { get; set; }

    [JsonName("sceneQualifiers")]
    public SceneStateTipQualifier[]? SceneQualifiers { get; set; }

    /// <summary>The picture of what it is about; empty for who speaks.</summary>
    [JsonName("prefabName")]
    public string? PrefabName { get; set; }

    /// <summary>What is heard with it; empty for nothing.</summary>
    [JsonName("VO")]
    public string? VO { get; set; }
}

/// <summary>What a tip says, by the keys of its texts.</summary>
public sealed class TipContent
{
    /// <summary>"automatic" for a prompt of its own; everything else has its place beside what the player does.</summary>
    [JsonName("displayType")]
    public string DisplayType { get; set; } = "";

    [JsonName("title")]
    public string Title { get; set; } = "";

    [JsonName("body")]
    public string Body { get; set; } = "";

    /// <summary>Under which it stands in the glossary; empty if it doesn't.</summary>
    [JsonName("category")]
    public string Category { get; set; } = "";

    /// <summary>Whether the player can have it never come again.</summary>
    [JsonName("dismissable")]
    public bool Dismissable { get; set; }

    [JsonName("dismissByDefault")]
    public bool DismissByDefault { get; set; } = true;
}
