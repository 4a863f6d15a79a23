namespace vrk.core.ui;

/// <summary>A component that decides whether the control on its object can be used.</summary>
public interface ISelectableValidator
{
    /// <summary>Whether the control can be used now.</summary>
    bool Validate { get; }

    /// <summary>Whether this one has a say.</summary>
    bool enabled { get; }
}
