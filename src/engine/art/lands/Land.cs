namespace vrk.engine.art.lands;

/// <summary>What lies before the sky.</summary>
internal enum Land
{
    Mountains,
    Dunes,
    Sea,
    Wood,
    Ruins,
}
