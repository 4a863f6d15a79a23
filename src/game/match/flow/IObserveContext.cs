using vantrel.prefabs;

namespace vantrel.match.flow;

/// <summary>A command that looks otherwise in other situations.</summary>
public interface IObserveContext
{
    /// <summary>Tells it within which sequences it plays. It comes before the first step.</summary>
    void SetContext(PrefabContext context);
}
