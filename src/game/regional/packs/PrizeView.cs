using static Brinefang.IAPRechargeRewards_CN;

namespace Brinefang;

/// <summary>Sharks and things in 3D, currency as a picture. A picture also stands in for a model that isn't made yet, or that something covers.</summary>
public sealed class PrizeView : Component
{
    /// <summary>In the full light of the sea its colours would be pale beside the pictures.</summary>
    static readonly Vector4 Shade = new(0, 0, 0, -0.22f);

    public Image m_imageItem = null!;

    /// <summary>The room for the model.</summary>
    public UiRect m_item3D = null!;

    StagedModel? model;
    bool is3D = true;

    public void Show(RechargeRewardInfo step, SharkStage stage)
    {
        m_imageItem.Sprite = step.Prize.Picture;
        _ = Make(step, stage);
    }

    async Task Make(RechargeRewardInfo step, SharkStage stage)
    {
        try
        {
            await Task.Yield();   // the screen comes first
            if (step.Shark != SharkType.none && !step.customIcon) await Menu_Shark.BuildAhead(step.Shark);
            if (!this || !stage) return;
            model = ModelOf(step, stage);
            if (!model) return;
            foreach (var part in model.GetAllInChildren<MeshRenderer>()) part.tint = Shade;
            model.SetSize(step.m_itemScale, animated: false);
            model.Offset = step.m_itemPosition;
            Show3D(is3D);
        }
        catch (Exception e) { Log.Exception(e); }
    }

    /// <summary>Null for what is shown as a picture.</summary>
    StagedModel? ModelOf(RechargeRewardInfo step, SharkStage stage)
    {
        if (step.Shark != SharkType.none) return step.customIcon ? null : stage.Show(step.Shark, m_item3D);
        if (step.m_itemType is not (RechargeItemType.PetType or RechargeItemType.ItemType)) return null;
        var thing = King._Instance._ShopManager.GetAccessoryPrefab(step.Item);
        return thing ? stage.Show(thing, m_item3D, step.m_itemRotation) : null;
    }

    public void Show3D(bool active)
    {
        is3D = active;
        m_imageItem.Enabled = !active || !model;
    }
}
