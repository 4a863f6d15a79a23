namespace vrk.core.match.selection.messages;

/// <summary>An offer that comes with more than its kind demands.</summary>
public interface ISelectionParams
{
    IReadOnlyDictionary<string, object?> Params { get; }
}
