namespace vrk.core.input.presses;

/// <summary>
/// Hands each press to a processor for every object that it began on: the foremost one and all that this is seen in. The end
/// goes to the same ones, wherever the pointer is by then.
/// </summary>
public abstract class PressDispatcher : Component
{
    private readonly List<IPressProcessor> processors = [];
    private InputManager? input;

    protected abstract IPressProcessor makeProcessor(Transform transform);

    protected override void OnStarted()
    {
        input = InputManager.Find();
        input.AddListener<PressEvent>(process);
    }

    protected override void OnFrame()
    {
        // Processors read presses, which would otherwise bring new processors in the middle of this.
        _ = input.Exists() && input.AnyPressStarted;
        var time = (float)Time.Unscaled;

        foreach (var processor in processors)
        {
            if (processor.Transform.Exists())
            {
                processor.Update(time);
            }
        }

        processors.RemoveAll(static processor => processor.ReadyForCleanUp || !processor.Transform.Exists());
    }

    protected override void OnDestroyed()
    {
        if (input.Exists())
        {
            input.RemoveListener<PressEvent>(process);
        }
    }

    private void process(PressEvent raised)
    {
        if (raised.Press.Down.Hit is not { Transforms: var transforms })
        {
            return;
        }

        for (var i = 0; i < transforms.Count; i++)
        {
            if (transforms[i].Exists())
            {
                find(transforms[i], mayBeNew: raised is PressStartedEvent)?.Process(raised);
            }
        }
    }

    private IPressProcessor? find(Transform transform, bool mayBeNew)
    {
        foreach (var processor in processors)
        {
            if (processor.Transform == transform)
            {
                return processor;
            }
        }

        if (!mayBeNew)
        {
            return null;
        }

        var made = makeProcessor(transform);
        processors.Add(made);
        return made;
    }
}
