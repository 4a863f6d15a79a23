namespace vantrel.context;

/// <summary>A command that lets the player choose something by its identifier.</summary>
public interface IIDSelection
{
    bool SelectionComplete { get; }
}

/// <inheritdoc/>
public interface IIDSelection<out T> : IIDSelection
{
    T SelectedID { get; }
}

public static class IIDSelectionExtensions
{
    /// <summary>What was selected; the default if identifiers of this type are not what the selection is about.</summary>
    public static T? GetSelected<T>(this IIDSelection selection) =>
        selection is IIDSelection<T> typed ? typed.SelectedID : default;
}
