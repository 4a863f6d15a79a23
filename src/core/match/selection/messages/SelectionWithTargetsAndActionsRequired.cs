namespace vrk.core.match.selection.messages;

/// <summary>What the player can do in their turn: whom or what they can use, how, and what for.</summary>
public sealed class SelectionWithTargetsAndActionsRequired : SelectionMessage, ISelectionParams
{
    /// <summary>A row for each thing and each of its actions.</summary>
    [JsonName("TargetMap")]
    public TargetsAndActions[] TargetMap { get; set; } = [];

    [JsonName("TargetPreferences")]
    public Tuple<EntityID, TargetPreference>[] TargetPreferences { get; set; } = [];

    /// <summary>The player has to do something.</summary>
    [JsonName("forced")]
    public bool Forced { get; set; }

    [JsonName("TargetType")]
    public string? TargetType { get; set; }

    [JsonName("SelectionParams")]
    public Dictionary<string, object?> SelectionParams { get; set; } = [];

    public IReadOnlyDictionary<string, object?> Params => SelectionParams;

    public sealed class TargetsAndActions
    {
        [JsonName("EntityID")]
        public EntityID? EntityID { get; set; }

        [JsonName("SelectableAction")]
        public SelectableAction? SelectableAction { get; set; }

        /// <summary>The targets of the action, in the order in which they are chosen.</summary>
        [JsonName("TargetInfoList")]
        public TargetInformation[] TargetInfoList { get; set; } = [];
    }
}
