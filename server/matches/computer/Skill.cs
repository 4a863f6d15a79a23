namespace vantrel.server.matches.computer;

/// <summary>How well the computer plays in a match that says so itself, whoever plays against it.</summary>
/// <param name="Overlooks">How many of a hundred things.</param>
/// <param name="Thinks">Otherwise it follows its instinct.</param>
internal sealed record Skill(int Overlooks, bool Thinks = false)
{
    public Computer MakeOpponent(TimeSpan time, ulong seed) => new(Thinks ? time : TimeSpan.Zero, seed, Overlooks);
}
