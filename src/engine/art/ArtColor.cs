namespace vrk.engine.art;

/// <summary>The colours of the game, by name.</summary>
public enum ArtColor
{
    None,
    Fire,
    Time,
    Justice,
    Primal,
    Shadow,
}
