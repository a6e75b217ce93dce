// Makes the control kit's components known to the templates' type check.
import type {} from 'vant'
