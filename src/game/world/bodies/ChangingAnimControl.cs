namespace Brinefang;

/// <summary>A fish that swims in one of two shapes, with a clip for each way between them.</summary>
public abstract class ChangingAnimControl : AnimControl
{
    /// <summary>Which shape it should have.</summary>
    protected abstract bool Changed { get; }

    /// <summary>Shows the way into the other shape, or back.</summary>
    protected abstract void PlayChange(bool back);

    public override void PlaySwim(float fastSwimBlend)
    {
        if (!CheckChange()) PlaySimpleLoop(State.swim, Changed ? AnimID.puffedSwim : AnimID.swim);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        CheckChange();
        base.OnUpdate();
    }

    bool CheckChange()
    {
        if (m_startedAnim0 != (Changed ? AnimID.swim : AnimID.puffedSwim)) return false;
        PlayChange(back: !Changed);
        return true;
    }
}
