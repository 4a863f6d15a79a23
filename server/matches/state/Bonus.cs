using vantrel.server.cards.rules;

namespace vantrel.server.matches.state;

/// <summary>
/// What a unit has beyond its card. Health that is raised and health that is lowered are kept apart: when a raise ends, only what
/// is above the new maximum is lost, while a lowered maximum takes as much health with it.
/// </summary>
internal record struct Bonus(int Strength, int Raised, int Lowered, Keywords Keywords)
{
    public void Add(int strength, int health, Keywords keywords)
    {
        Strength += strength;
        Raised += Math.Max(health, 0);
        Lowered += Math.Max(-health, 0);
        Keywords |= keywords;
    }

    public void Add(Bonus other)
    {
        Strength += other.Strength;
        Raised += other.Raised;
        Lowered += other.Lowered;
        Keywords |= other.Keywords;
    }
}
