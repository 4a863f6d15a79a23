namespace vrk.engine.art.lands;

/// <summary>A slim tower.</summary>
/// <param name="Foot">The middle of its lower edge.</param>
/// <param name="Top">Its colour below the roof.</param>
/// <param name="Bottom">Its colour at the foot, where mist lies.</param>
/// <param name="Life">How many windows are lit, from 0 to 1.</param>
internal readonly record struct Tower(Vector2 Foot, float Width, float Height, Vector3 Top, Vector3 Bottom, float Life);
