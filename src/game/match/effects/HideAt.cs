namespace vantrel.match.effects;

/// <summary>Lets the clip of an effect say when its target vanishes.</summary>
public sealed class HideAt : Component
{
    public bool Hidden { get; private set; }

    public void Hide() => Hidden = true;

    public void Show() => Hidden = false;
}
