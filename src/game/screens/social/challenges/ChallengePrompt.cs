using vantrel.prompts;

namespace vantrel.social.challenges;

/// <summary>Asks the player whether they want to play against a friend. It shows who that is.</summary>
public sealed class ChallengePrompt(LocalizedString message) : BinaryPrompt(message, "social.challenge.decline", "social.challenge.accept")
{
    public override IEnumerable<string> PrefabLookupTags => ["ChallengePrompt"];
}
