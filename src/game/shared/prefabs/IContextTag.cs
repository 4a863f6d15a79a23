namespace vantrel.prefabs;

/// <summary>A service that has its say in every situation for as long as it is there.</summary>
public interface IContextTag
{
    /// <summary>Empty if it has nothing to say.</summary>
    string ContextTag { get; }
}
