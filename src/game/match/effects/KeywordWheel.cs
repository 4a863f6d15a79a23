using System.Collections;
using vantrel.cards.data;
using vrk.engine.drawing;

namespace vantrel.match.effects;

/// <summary>Writes one keyword after the other into the text on its object, and stops at one.</summary>
public sealed class KeywordWheel : Component
{
    private const int most = 4;

    /// <summary>How long each is seen, in seconds.</summary>
    [Authored]
    private float pace = 0.12f;

    public void Turn(IEnumerable<string> keywords, string chosen) => StartTask(turn([.. keywords.Take(most), chosen]));

    private IEnumerator turn(string[] keywords)
    {
        var text = this.GetComponentOrThrow<Text>();

        foreach (var keyword in keywords)
        {
            text.Value = KeywordData.GetLocString(keyword, 1);
            yield return Pause.Seconds(pace);
        }
    }
}
