namespace vrk.core.account;

/// <summary>Where the player's account comes from.</summary>
public interface IAccountSource
{
    void Request();
}
