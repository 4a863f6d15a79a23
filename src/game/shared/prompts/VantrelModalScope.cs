namespace vantrel.prompts;

/// <summary>
/// What a question belongs to. Each scope has a prompter of its own, so that a question of a higher one is not held back by those below it.
/// The number is also the input layer of its questions: the highest one has the player's keys.
/// </summary>
public enum VantrelModalScope
{
    Notifications = 5,

    /// <summary>One screen.</summary>
    Scene = 10,

    /// <summary>Most questions.</summary>
    Session = 20,
    Onboarding = 25,

    /// <summary>Signing in, quitting, and what the server has to say.</summary>
    Application = 30,
}
