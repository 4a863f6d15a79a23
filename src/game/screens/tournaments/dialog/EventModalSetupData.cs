namespace vantrel.tournaments.dialog;

/// <summary>Says which page of a tournament's dialog the player wants to see first.</summary>
public sealed class EventModalSetupData(EventModalSetupData.SetupState state) : DataComponent
{
    public enum SetupState
    {
        Prizes = 0,
        Leaderboard = 1,
    }

    public SetupState State => state;
}
