namespace Brinefang;

/// <summary>What is put on the layers, and taken off.</summary>
public partial class GUIRoot
{
    const string TouchLayer = "GUIRoot/Canvas/TouchLayer";

    public SceneObject SetMenuLayer(SceneObject template, bool cleanLayer)
    {
        if (cleanLayer) CleanMenuLayer();
        LetMenusAnswer();
        return instantiateOnMenuLayer(template);
    }

    public SceneObject instantiateOnMenuLayer(SceneObject template) => template.Instantiate(m_menusLayer);

    /// <summary>With `disableCanvasGroup`, the menu below takes no more input.</summary>
    public SceneObject AddToPopupLayer(SceneObject template, bool disableCanvasGroup)
    {
        if (CurrencyManager.Instance) CurrencyManager.Instance.FadeCurrencyBar();
        if (disableCanvasGroup) m_menuCanvasGroup.Interactable = false;
        return template.Instantiate(m_popupsLayer);
    }

    public SceneObject AddToTopLayer(SceneObject template) => template.Instantiate(m_topLayer);
    public SceneObject? topLayerChild() => m_topLayer.Children.Count > 0 ? m_topLayer.Children[0] : null;
    public SceneObject instantiateOnTouchLayer(SceneObject template) => template.Instantiate(Scenes.Find(TouchLayer));

    /// <summary>The old menu lives on until the end of the frame.</summary>
    public void CleanMenuLayer()
    {
        foreach (var child in m_menusLayer.Children) Destroy(child);
    }

    /// <summary>Popups go without a call to those who opened them.</summary>
    public void CleanPopupLayer()
    {
        Empty(m_popupsLayer);
        PopupManager.Instance.ClearPopupsStack();
        LetMenusAnswer();
    }

    public void CleanTopLayer() => Empty(m_topLayer);

    void LetMenusAnswer()
    {
        m_menuCanvasGroup.Interactable = true;
        if (CurrencyManager.Instance) CurrencyManager.Instance.ShowCurrencyBar();
    }

    static void Empty(SceneObject layer)
    {
        while (layer.Children.Count > 0) DestroyNow(layer.Children[0]);
    }
}
