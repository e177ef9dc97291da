/*
 * Draws one attachment of a mail as an icon with its amount. MailContentPanel calls SetMaterial
 * once when it opens, then SetAttach and ChangeState for each mail that fills the slot. The
 * material stays in a field between these calls, so SetMaterial must come before SetAttach.
 */
using Clientproto;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.ItemIcon;
using Material = GameEngine.Material;

namespace Hotfix.Game.UI.Mailbox;

/// <summary>One attachment of a mail.</summary>
[Asset("Assets/Bundles/UI/UIView/Mail/Prefabs/ItemGoods.prefab")]
public sealed class MailAttachItem : UIItem
{
    [SubView("ItemIcon")]
    public ItemIcon ItemIcon = null!;

    [GameObject("ImageReceive")]
    public SceneObject ImageReceive = null!;

    private Material? _receiveMaterial;

    public async Task SetAttach(MailAttach attach)
    {
        // The four resource types use only the amount; any other type also needs the attachment's
        // Id. Type 10 with Num 7 becomes the NoAds resource with 7, while type 5 with Id 301 and
        // Num 2 becomes goods 301 with 2.
        await ItemIcon.Refresh(
            attach.Type switch
            {
                MailModule.ResourceTypeDiamond => ItemIconContext.FromResource(ResourceType.Diamond, attach.Num),
                MailModule.ResourceTypeGold => ItemIconContext.FromResource(ResourceType.Gold, attach.Num),
                MailModule.ResourceTypeNoAds => ItemIconContext.FromResource(ResourceType.NoAds, attach.Num),
                MailModule.ResourceTypeWorker => ItemIconContext.FromResource(ResourceType.Worker, attach.Num),
                _ => ItemIconContext.FromConfig(ItemIconType.Goods, attach.Id, attach.Num),
            }
        );
        ItemIcon.SetItemMaterial(_receiveMaterial);
    }

    public void SetMaterial(Material material)
    {
        _receiveMaterial = material;
        ItemIcon.SetBgMaterial(material);
    }

    public void ChangeState(bool isReceive)
    {
        ItemIcon.SetClickEnabled(!isReceive);
        ImageReceive.Active = isReceive;
    }
}
