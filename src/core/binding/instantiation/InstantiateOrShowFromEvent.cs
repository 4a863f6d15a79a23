namespace vrk.core.binding.instantiation;

/// <summary>Shows something that is made only when it is first asked for, by the instantiator on its object.</summary>
public sealed class InstantiateOrShowFromEvent : Component
{
    public void Event_DisplayInstance()
    {
        if (this.GetMonoInterfaceOrThrow<ITriggeredInstantiator>().Instantiate() is var instance && instance.Exists())
        {
            instance.SetActive(true);
        }
    }
}
