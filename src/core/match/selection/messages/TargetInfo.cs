namespace vrk.core.match.selection.messages;

/// <summary>One target among those of <see cref="MultipleTargetInformation"/>.</summary>
[TypeHinting("name")]
public class TargetInfo
{
    [JsonName("entity")]
    public EntityID? Entity { get; set; }

    [JsonName("noDupe")]
    public bool NoDupe { get; set; }

    [JsonName("pickFirst")]
    public bool PickFirst { get; set; }
}
