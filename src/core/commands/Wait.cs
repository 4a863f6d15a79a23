using System.Collections;
using System.Globalization;
using vrk.core.errors;

namespace vrk.core.commands;

/// <summary>Waits for a span of real time. See <see cref="DelayFor"/> for game time.</summary>
public class Wait(float seconds) : Command, IFailable
{
    private double start;

    public ErrorInfo Status => ErrorInfo.NONE;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{base.ToString()} : {seconds - elapsed()}");

    protected override IEnumerator execute()
    {
        start = Time.Unscaled;

        while (elapsed() < seconds)
        {
            yield return null;
        }
    }

    private float elapsed() => (float)(Time.Unscaled - start);
}
