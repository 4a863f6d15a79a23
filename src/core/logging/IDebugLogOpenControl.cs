namespace vrk.core.logging;

/// <summary>Sits beside a <see cref="LogAutoOpen"/> and says whether the panel may open by itself.</summary>
public interface IDebugLogOpenControl
{
    bool ShouldOpen { get; }
}
