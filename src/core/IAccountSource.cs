namespace vrk.core;

/// <summary>Where the player's account comes from.</summary>
public interface IAccountSource
{
    void Request();
}
