using System.Collections;
using vrk.core.serverData;

namespace vantrel.content;

/// <summary>Has everybody ask the server again who has asked it before, so that the next screen begins with the new answers.</summary>
public sealed class UpdateAnswersCommand : Command
{
    /// <summary>In seconds. Whatever comes later is shown by those screens that follow it.</summary>
    private const float patience = 5;

    protected override IEnumerator execute()
    {
        var news = new AnswersOutdated();
        SessionProvider.Find().DispatchOfflineMessage(news, sanitize: false);
        yield return new While(() => !news.IsOver).InterruptAfter(patience);
    }
}
