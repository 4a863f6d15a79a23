/// <summary>Something that the server wants the player to see once.</summary>
public sealed class GameNotification
{
    public bool Consumed { get; private set; }

    /// <summary>The player has seen it.</summary>
    public void Consume() => Consumed = true;
}
