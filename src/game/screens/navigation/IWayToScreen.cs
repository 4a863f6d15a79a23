namespace vantrel.navigation;

/// <summary>Leads to a screen from the control on its object.</summary>
public interface IWayToScreen
{
    /// <summary>By which the server opens and closes that screen; null if it is always open.</summary>
    string? Feature { get; }
}
